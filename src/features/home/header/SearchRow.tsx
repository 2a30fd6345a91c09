import { Animated, Image, View } from 'react-native';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { heightPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { Text } from '@/ui/Text';
import { Touchable } from '@/ui/Touchable';
import { CustomSearch } from '../dates/CustomSearch';
import { hairline } from '../sections/look';
import { useIsNewHome } from '../top/useIsNewHome';

interface Props {
  shown: boolean;
  showOption: Animated.Value;
  onClickSearchLocation: () => void;
}

/** The home's search conditions, which belong to the first generation of screens. */
export function SearchRow({ shown, showOption, onClickSearchLocation }: Props) {
  const flags = useAppSelector(({ stack }) => stack.flagHighLoad);
  const isNewHome = useIsNewHome();
  if (!flags || !shown || isNewHome) return null;

  const hasChips = isTrue(flags.type_customer_content_variations);
  const height = Math.max(heightPercentageToDP(hasChips ? 12 : 9), hasChips ? 90 : 72);
  const closing = (from: number) =>
    showOption.interpolate({ inputRange: [0, 1], outputRange: [from, 0] });
  return (
    <Animated.View style={{ overflow: 'hidden', opacity: closing(1), height: closing(height) }}>
      {hasChips ? (
        <CustomSearch />
      ) : (
        <SearchConditions onClickSearchLocation={onClickSearchLocation} />
      )}
    </Animated.View>
  );
}

function SearchConditions({ onClickSearchLocation }: Pick<Props, 'onClickSearchLocation'>) {
  const styles = useStyles(sheet);
  const place = useAppSelector(({ stack }) => stack.paramsLoadHome.location_name);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  return (
    <View style={styles.row}>
      <View style={styles.time} />
      <Touchable
        onPress={onClickSearchLocation}
        eventName={AnalyticsName.onFocusOptionSearch.SearchLocation}
        eventParam={{ customer_id }}
        style={styles.place}
      >
        <View style={styles.band}>
          <Image source={Images.TOP_SEARCH_1} resizeMode="contain" style={styles.icon} />
          <Text style={styles.bandText}>{t('SearchLocation.txtGps')}</Text>
          <Image source={Images.TOP_SEARCH_3} resizeMode="contain" style={styles.icon} />
        </View>
        <Text numberOfLines={2} style={styles.name}>
          {place}
        </Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  time: { width: '64%' },
  place: {
    width: '33%',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: hairline,
  },
  band: {
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 6,
    backgroundColor: Colors.persimmon,
  },
  bandText: { fontSize: 12, fontWeight: 'bold', color: Colors.white },
  icon: { width: 14, height: 14, tintColor: Colors.white },
  name: { paddingHorizontal: 4, paddingTop: 2, textAlign: 'center', fontSize: 11, lineHeight: 14 },
});
