import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { isTrue } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Flag, Numeric } from '@/types/base';

import { Text } from './Text';

interface Props {
  /** A price that is not known yet shows as "-": "0" would read as free. */
  price: Numeric | null | undefined;
  /** Some shops don't show their prices (`setting_price_display`). */
  hidden?: Flag;
  unit?: string;
  style?: StyleProp<TextStyle>;
}

export function PriceText({ price, hidden, unit = t('Kit.yen'), style }: Props) {
  const isKnown = price != null && price !== '';
  const amount = isTrue(hidden) ? t('txtHidePrice') : formatNumberToMoney(price, ',', '0');
  if (!isKnown && !isTrue(hidden)) return <Text style={[styles.price, style]}>-</Text>;
  return (
    <Text style={[styles.price, style]}>
      {amount}
      <Text style={[style, styles.unit]}>{unit}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  price: { fontSize: textSize(17), fontWeight: 'bold' },
  unit: { fontSize: textSize(12), fontWeight: 'normal' },
});
