import { useEffect, useRef, type ReactNode } from 'react';
import { Image, Keyboard, View } from 'react-native';

import { updateDataRecentSearch } from '@/data/store/actions/search';
import { useAppDispatch, useAppSelector, useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { Dimens, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Shop } from '@/types/shop';
import type { ParamsLoadHome } from '@/types/state';
import { KeyboardScroll } from '@/ui/KeyboardScroll';
import { accentText, hairline, quietText } from '@/ui/look';
import { SearchField } from '@/ui/SearchField';
import { Icon, Sheet, type SheetHandle, Text, Touchable } from '@/ui/UiKit';

import { usePlaceSearch } from './usePlaceSearch';

const events = AnalyticsName.Search;

interface Props {
  getCurrentLocation: () => unknown;
  updateParamHome: (fields: Partial<ParamsLoadHome>) => void;
}

/** Where to look for shops. Opens when it is mounted, and again whenever `opening` changes. */
export function SearchByLocationComponent({ opening, ...rest }: Props & { opening: number }) {
  const panel = useRef<SheetHandle>(null);
  useEffect(() => panel.current?.open(), [opening]);
  return (
    <Sheet ref={panel}>
      <PlaceSearch {...rest} close={() => panel.current?.close()} />
    </Sheet>
  );
}

/** A place that is typed, one of the last places, or here; fresh each time the sheet opens. */
function PlaceSearch({
  getCurrentLocation,
  updateParamHome,
  close,
}: Props & { close: () => void }) {
  const styles = useStyles(sheet);
  const dispatch = useAppDispatch();
  const recent = useAppSelector(({ search }) => search.searchInfo);
  const { word, suggestions, isWithoutHits, type } = usePlaceSearch();
  const isSuggesting = suggestions.length > 0;
  const places = isSuggesting ? suggestions : (recent as { Shop: Shop }[]);

  const pick = (shop: Shop) => {
    Keyboard.dismiss();
    dispatch(updateDataRecentSearch({ ...shop }));
    updateParamHome({
      latitude: Number(shop.latitude) || 0,
      longitude: Number(shop.longitude) || 0,
      location_name: shop.address,
    });
    close();
  };

  return (
    <View style={styles.content}>
      <View style={styles.head}>
        <Touchable onPress={close} eventName={events.cancel} style={styles.cancel}>
          <Text style={styles.cancelText}>{t('SearchLocation.cancel')}</Text>
        </Touchable>
        <Text accessibilityRole="header" style={styles.title}>
          {t('SearchLocation.select_location')}
        </Text>
        <View style={styles.cancel} />
      </View>
      <SearchField
        icon="pin"
        autoFocus
        value={word}
        onChangeText={type}
        placeholder={t('SearchLocation.location')}
        style={styles.field}
      />
      <KeyboardScroll keyboardShouldPersistTaps="handled" style={styles.list}>
        {isWithoutHits && (
          <Text accessibilityLiveRegion="polite" style={styles.none}>
            {t('WordSearch.noHits', { value: word })}
          </Text>
        )}
        {!isSuggesting && (
          <PlaceRow
            icon={<Icon name="location-arrow" size={20} color={Colors.persimmon} />}
            name={t('SearchLocation.current_location')}
            eventName={events.place_current}
            onPress={() => {
              void getCurrentLocation();
              close();
            }}
          />
        )}
        <Text accessibilityRole="header" style={styles.heading}>
          {isSuggesting ? t('SearchLocation.location') : t('SearchLocation.list_recent')}
        </Text>
        {places.length === 0 && <Text style={styles.none}>{t('SearchLocation.none_recent')}</Text>}
        {places.map(({ Shop: shop }, index) => (
          <PlaceRow
            key={`${shop.shop_id} ${index}`}
            icon={<Image source={Images.TOP_SEARCH_1} resizeMode="contain" style={styles.pin} />}
            name={shop.address}
            eventName={events.result}
            onPress={() => pick(shop)}
          />
        ))}
      </KeyboardScroll>
    </View>
  );
}

interface RowProps {
  icon: ReactNode;
  name?: string;
  eventName: string;
  onPress: () => void;
}

function PlaceRow({ icon, name, ...press }: RowProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable {...press} style={styles.row}>
      {icon}
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  content: { height: Dimens.screenHeight * 0.92 },
  head: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  cancel: { width: 100, minHeight: 44, justifyContent: 'center', paddingLeft: 16 },
  cancelText: { fontSize: textSize(15), color: accentText },
  title: { flex: 1, textAlign: 'center', fontSize: textSize(17), fontWeight: 'bold' },
  field: { marginHorizontal: 16, marginVertical: 8 },
  list: { flex: 1 },
  heading: {
    paddingHorizontal: 16,
    paddingTop: 20,
    paddingBottom: 6,
    fontSize: textSize(13),
    fontWeight: 'bold',
    color: quietText,
  },
  none: { paddingHorizontal: 16, paddingVertical: 8, fontSize: textSize(13), color: quietText },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginLeft: 16,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  pin: { width: 20, height: 20, tintColor: Colors.gray66 },
  name: { flex: 1, fontSize: textSize(15) },
});
