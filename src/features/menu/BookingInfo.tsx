import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { font, hairline } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { nominationLines, startLabel } from './bookingInfo.rules';
import type { MenuOrder } from './order';

/** When, for how long, how many and by whom: what the menu is chosen for. */
export function BookingInfo({ order }: { order: MenuOrder }) {
  const styles = useStyles(sheet);
  const fact = (icon: ImageSourcePropType, text: string) => (
    <View style={styles.fact}>
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <Text style={styles.text}>{text}</Text>
    </View>
  );
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        {fact(Images.IC_BOOKING_CALENDAR, startLabel(order))}
        {fact(Images.ICON_TIME_TREATMENT, `${order.treatment_minutes ?? ''} 分`)}
      </View>
      <View style={styles.row}>
        {fact(Images.IC_BOOKING_PERSON, `${order.max_pax ?? 0} 名`)}
        {fact(Images.IC_BOOKING_THERAPIST, nominationLines(order))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  row: { flexDirection: 'row', columnGap: 20 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 18, height: 18, tintColor: createDynamicValue(Colors.gray44, Colors.persimmon) },
  text: { flexShrink: 1, fontSize: font.small, lineHeight: textSize(20) },
});
