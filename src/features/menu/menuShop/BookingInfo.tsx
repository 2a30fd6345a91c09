import dayjs from 'dayjs';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { groupLabel, nominationName } from '@/data/booking/nomination';
import { useStyles } from '@/data/store/hooks';
import { getSortDayJP } from '@/data/util/businessTime';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import type { MenuOrder } from '../order';

/** "01月06日 (水) 25:30" */
const startText = ({ target_date: date, reservation_start_time: time }: MenuOrder) =>
  [date && `${dayjs(date).format('MM月DD日')} (${getSortDayJP(date)})`, time]
    .filter(Boolean)
    .join(' ');

const therapistText = ({ reservations = [], max_pax }: MenuOrder) =>
  groupLabel(
    reservations,
    max_pax,
    (person) =>
      nominationName(person?.nomination_type, person?.therapist_name || person?.nomination_name),
    '   ',
  );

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
      <Text
        style={styles.text}
      >{`${t('completeBooking.shop_name')} : ${order.shop_name ?? ''}`}</Text>
      <View style={styles.row}>
        {fact(Images.IC_BOOKING_PERSON, String(order.max_pax ?? 0))}
        {fact(Images.IC_BOOKING_CALENDAR, startText(order))}
      </View>
      <View style={styles.row}>
        {fact(Images.ICON_TIME_TREATMENT, `${order.treatment_minutes ?? ''} 分`)}
        {fact(Images.IC_BOOKING_THERAPIST, therapistText(order))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  box: { gap: 6 },
  row: { flexDirection: 'row', columnGap: 20 },
  fact: { flexShrink: 1, flexDirection: 'row', alignItems: 'flex-start', gap: 6 },
  icon: {
    width: 18,
    height: 18,
    marginTop: 1,
    tintColor: createDynamicValue(Colors.gray44, Colors.persimmon),
  },
  text: { flexShrink: 1, fontSize: font.small, lineHeight: textSize(20) },
});
