import { View } from 'react-native';

import { hasLocationPermissionNotRequest } from '@/data/shops/position';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectParamSearchDetail } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, field, fieldText, hairline, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

async function handlePressMap() {
  if (await hasLocationPermissionNotRequest()) {
    NavigationHelper.navigate('SearchMapScreen', { showFilter: true });
  } else {
    NavigationHelper.navigate('LocationOffMapScreen');
  }
}

/** The word that is searched for, and the way to the same shops on the map. */
export function WordBar({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  const word = useAppSelector(selectParamSearchDetail).freeword ?? '';
  return (
    <View style={styles.bar}>
      <Touchable
        accessibilityLabel={`${t('ShopSearch.keyword')} ${word}`.trim()}
        onPress={onPress}
        style={styles.word}
      >
        <Icon name="search" size={18} color={styles.icon.color} />
        <Text numberOfLines={1} style={styles.text}>
          {word}
        </Text>
      </Touchable>
      <Touchable
        once
        eventName={AnalyticsName.onFocusOptionSearch.SearchMap}
        onPress={handlePressMap}
        style={styles.map}
      >
        <Icon name="pin" size={18} color={styles.mapText.color} />
        <Text style={styles.mapText}>{t('ShopSearch.map')}</Text>
      </Touchable>
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: { ...field, flexDirection: 'row', marginHorizontal: 16 },
  word: {
    flex: 1,
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
  },
  icon: { color: fieldText },
  text: { flex: 1, fontSize: textSize(15), color: fieldText },
  map: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 14,
    borderLeftWidth: 1,
    borderLeftColor: hairline,
  },
  mapText: { fontSize: textSize(13), fontWeight: 'bold', color: accentText },
});
