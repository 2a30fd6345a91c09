import { Image, View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { SearchTimeSectionComponent } from '@/features/search/time/SearchTimeSectionComponent';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Constant } from '@/resources/constants';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { CustomSearch } from '../dates/CustomSearch';

interface Props {
  /** Days to choose from, instead of the conditions in words. */
  hasChips: boolean;
  onClickSearchLocation: () => void;
}

export function SearchConditions({ hasChips, onClickSearchLocation }: Props) {
  if (hasChips) return <CustomSearch />;
  return <TimeAndPlace onClickSearchLocation={onClickSearchLocation} />;
}

function TimeAndPlace({ onClickSearchLocation }: Pick<Props, 'onClickSearchLocation'>) {
  const styles = useStyles(sheet);
  const place = useAppSelector(({ stack }) => stack.paramsLoadHome.location_name);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  return (
    <View style={styles.row}>
      <View style={styles.time}>
        <SearchTimeSectionComponent screen={Constant.SCREEN_GO_TO_SEARCH.CUSTOM_TAB_BAR} />
      </View>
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
    borderRadius: radius.field,
    borderColor: Colors.persimmon,
  },
  band: {
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 6,
    backgroundColor: Colors.persimmon,
  },
  bandText: { fontSize: textSize(12), fontWeight: 'bold', color: Colors.white },
  icon: { width: 14, height: 14, tintColor: Colors.white },
  name: {
    marginVertical: 'auto',
    paddingHorizontal: 4,
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(14),
  },
});
