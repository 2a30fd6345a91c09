import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { getTotalCoupont } from '@/data/util/coupons';
import { COUPON } from '@/resources/constants/payments';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { quietText } from '@/ui/look';
import { PriceText, Text } from '@/ui/UiKit';

import type { Reservation } from './reservation.rules';
import { Section } from './sections';

/** What is booked and what it costs. */
export function MenuSection({ reservation }: { reservation: Reservation | undefined }) {
  const styles = useStyles(sheet);
  const { reservations = [], first, shop, minutes } = reservation ?? {};
  const discount = getTotalCoupont({ singleCoupon: first?.reward_items ?? [] }, COUPON.money);
  const price = reservations.reduce((sum, one) => sum + Number(one.total_amount_of_price ?? 0), 0);
  return (
    <Section of="section_1">
      {reservations.map((person, index) => (
        <View key={String(person.reservation_id)} style={styles.person}>
          {reservations.length > 1 && <Text style={styles.label}>{`${index + 1}人目`}</Text>}
          {(person.reservation_products ?? []).map((product) => (
            <Text key={String(product.product_id)} style={styles.menu}>
              {product.menu_name || product.product_name}
            </Text>
          ))}
        </View>
      ))}
      <View style={styles.row}>
        <Text style={styles.label}>{t('completeBooking.title_menu_treatment_time')}</Text>
        <Text style={styles.value}>
          {t('completeBooking.menu_treatment_minute', { value: minutes })}
        </Text>
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>合計金額</Text>
        <PriceText
          price={reservation && Math.max(0, price - discount)}
          hidden={shop?.setting_price_display}
        />
      </View>
    </Section>
  );
}

const sheet = createDynamicStyle({
  person: { marginBottom: 10, gap: 2 },
  menu: { fontSize: textSize(17), lineHeight: textSize(24), fontWeight: 'bold' },
  row: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: { fontSize: textSize(13), color: quietText },
  value: { fontSize: textSize(15), fontWeight: 'bold' },
});
