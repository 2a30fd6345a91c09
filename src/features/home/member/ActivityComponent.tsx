import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { card, hairline, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { frequencyOfVisits } from './member.rules';

interface Props {
  /** Visits so far. */
  booking?: Numeric;
  countReview?: Numeric;
  lastOrderDate?: string;
}

export function ActivityComponent({ booking, countReview, lastOrderDate }: Props) {
  const styles = useStyles(sheet);
  const numbers = [
    [t('MyPage.number_of_visits'), booking],
    [t('MyPage.number_of_reviews'), countReview],
    [t('MyPage.Number_days_since_the_last_visit'), frequencyOfVisits(lastOrderDate)],
  ] as const;
  return (
    <View style={styles.box}>
      <Text style={styles.title}>{t('MyPage.title_number_of')}</Text>
      <View style={styles.row}>
        {numbers.map(([label, value], index) => (
          <View key={label} style={[styles.column, index > 0 && styles.divided]}>
            <Text adjustsFontSizeToFit numberOfLines={1} style={styles.number}>
              {value || '0'}
            </Text>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { ...card, padding: 16 },
  title: { fontSize: textSize(15), fontWeight: 'bold' },
  row: { flexDirection: 'row', marginTop: 12 },
  column: { flex: 1, alignItems: 'center', gap: 4, paddingHorizontal: 2 },
  divided: { borderLeftWidth: 1, borderLeftColor: hairline },
  number: { fontSize: textSize(24), fontWeight: 'bold' },
  label: { textAlign: 'center', fontSize: textSize(12), color: quietText },
});
