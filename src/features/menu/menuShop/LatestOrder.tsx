import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { PreviousOrderLine } from '@/types/booking';
import { field, font, radius } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { isOrderGone } from '../choose/menus.rules';
import { namesOf } from './selection.rules';

interface Props {
  order: readonly PreviousOrderLine[];
  onPress: () => unknown;
}

/** Books what the customer had the last time. */
export function LatestOrder({ order, onPress }: Props) {
  const styles = useStyles(sheet);
  const isGone = isOrderGone(order);
  const names = namesOf(order);
  return (
    <Touchable
      accessibilityState={{ disabled: isGone }}
      disable={isGone}
      eventName={AnalyticsName.MenuShop.previous_menu}
      onPress={onPress}
      style={styles.row}
    >
      <View style={styles.texts}>
        <Text style={[styles.title, isGone && styles.off]}>{t('MenuShop.again')}</Text>
        {!!names && <Text style={[styles.names, isGone && styles.off]}>{names}</Text>}
        {isGone && <Text style={styles.gone}>{t('MenuShop.orderGone')}</Text>}
      </View>
      <View style={[styles.strip, isGone && styles.off]}>
        <Icon name="angle-right" size={20} color={String(styles.arrow.color)} />
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  row: {
    ...field,
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: radius.field,
    opacity: 1,
  },
  texts: { flex: 1, gap: 4, padding: 12 },
  title: { fontSize: font.body, fontWeight: 'bold' },
  names: { fontSize: font.small, lineHeight: textSize(20) },
  off: { opacity: 0.5 },
  gone: {
    fontSize: font.note,
    lineHeight: textSize(18),
    color: createDynamicValue(Colors.crimson, '#FF8A80'),
  },
  strip: {
    width: 36,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: createDynamicValue(Colors.gray44, Colors.white),
  },
  arrow: { color: createDynamicValue(Colors.white, Colors.textBlack) },
});
