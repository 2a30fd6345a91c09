import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectFilterSearch } from '@/data/store/selectors';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { GlobalStyles, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius, surface, TARGET } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { countFilters } from './map.rules';

/** Counts the filters that are set. */
export function FilterButton({ onPress }: { onPress: () => void }) {
  const styles = useStyles(sheet);
  const count = countFilters(useAppSelector(selectFilterSearch));
  return (
    <Touchable
      onPress={onPress}
      eventName={AnalyticsName.MapScreen.MapChange}
      style={styles.filter}
    >
      <Icon name="sliders" size={18} color={Colors.persimmon} />
      <Text style={styles.filterText}>
        {` ${t('SearchScreen.filter')}${count > 0 ? `(${count})` : ''}`}
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  filter: {
    minHeight: TARGET,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    marginBottom: 10,
    paddingHorizontal: 16,
    borderRadius: radius.pill,
    backgroundColor: surface,
    ...GlobalStyles.shadowAround,
  },
  filterText: { fontSize: textSize(15), fontWeight: 'bold' },
});
