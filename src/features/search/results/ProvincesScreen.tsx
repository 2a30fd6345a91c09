import { useState } from 'react';
import { RefreshControl, ScrollView, View } from 'react-native';

import { dispatch } from '@/data/store/access';
import { updateParamSeachShopDetail } from '@/data/store/actions/stack';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectMstArea } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page, radius } from '@/ui/look';
import { Icon, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { loadAreas } from './loadAreas';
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
  const areas = useAppSelector(selectMstArea);
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await loadAreas();
    setRefreshing(false);
  };

  return (
    <View style={styles.screen}>
      <NavBar title={t('ShopSearch.by_prefecture')} />
      <ScrollView
        refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={refresh} />}
        contentContainerStyle={styles.content}
      >
        {!areas.length && (
          <LoadState status={isRefreshing ? 'loading' : 'error'} onRetry={refresh} />
        )}
        {areas.map((area, index) => (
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
