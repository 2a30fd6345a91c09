import { ScrollView, View } from 'react-native';

import { dispatch } from '@/data/access';
import { getListArea } from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { useStyles } from '@/data/store/hooks';
import { listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, radius } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { Icon, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import type { ListedPrefecture } from './SearchShopsScreen';

const PAGE = 5;

function showShops(pref: ListedPrefecture) {
  dispatch(
    updateParamSeachShopDetail({
      freeword: '',
      offset: 0,
      limit: PAGE,
      pref_ids: String(pref.api_pref_id ?? ''),
    }),
  );
  NavigationHelper.navigate('SearchShopsScreen', { pref });
}

/** The prefectures, area by area. */
export function ProvincesScreen() {
  const styles = useStyles(sheet);
  const { data: areas, status, isRefreshing, reload } = useRead('', () => listOf(getListArea()));

  return (
    <View style={styles.screen}>
      <NavBar title={t('ShopSearch.by_prefecture')} />
      <ScrollView
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={reload} />}
        contentContainerStyle={styles.content}
      >
        <LoadState status={status} onRetry={reload}>
          {areas?.map((area, index) => (
            <View key={index} style={styles.area}>
              <Text accessibilityRole="header" style={styles.heading}>
                {area.area_name}
              </Text>
              {area.prefs?.map((pref, place) => (
                <Touchable key={place} once onPress={() => showShops(pref)} style={styles.row}>
                  <Text style={styles.name}>{pref.pref_name}</Text>
                  <Icon name="angle-right" size={16} color={Colors.nobelGrey} />
                </Touchable>
              ))}
            </View>
          ))}
        </LoadState>
      </ScrollView>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1, gap: 10, paddingHorizontal: 16, paddingTop: 16, paddingBottom: 32 },
  area: { gap: 8, marginBottom: 10 },
  heading: { fontSize: textSize(17), fontWeight: 'bold' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.shuttleGray),
    borderRadius: radius.field,
  },
  name: { fontSize: textSize(15) },
});
