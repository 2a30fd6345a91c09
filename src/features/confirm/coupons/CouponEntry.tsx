import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { OPTION_COUPON } from '@/resources/constants/booking';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, quietText, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

import { finishedBody, productsOf } from '../booking/body.rules';
import type { ConfirmedBooking } from '../booking/useConfirmBooking';
import { Coupons } from './Coupons';

/** Leads to the coupons that a booking could use. An offer has its own and takes no others. */
export function CouponEntry({ booking }: { booking: ConfirmedBooking }) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  const { entry, choices, couponList, coupons, canAddCoupons, change, reloadCoupons } = booking;
  const hasCoupons = couponList.singleCoupon.length + couponList.overallCoupon.length > 0;

  return (
    <>
      {hasCoupons && canAddCoupons && !entry.isOffer && (
        <View style={styles.entry}>
          <Touchable
            onPress={async () => {
              await reloadCoupons();
              setOpen(true);
            }}
            style={styles.button}
          >
            <Icon name="ticket" size={22} color={Colors.persimmon} />
            <Text style={styles.label}>{t('ReservationsPayment.availableCoupons')}</Text>
          </Touchable>
          <Text style={styles.note}>
            クーポンはご利用状況により会計時にご利用いただけない場合がございます
          </Text>
        </View>
      )}
      {isOpen && (
        <Coupons
          visible
          listCoupon={couponList}
          coupon={coupons}
          onCoupons={(choice) => change({ coupons: choice })}
          onClose={() => setOpen(false)}
          onRefresh={reloadCoupons}
          from={OPTION_COUPON.OPTION_BOOKING}
          mstShopId={entry.shopId}
          productId={productsOf(finishedBody(entry, choices))}
        />
      )}
    </>
  );
}

const sheet = createDynamicStyle({
  entry: { marginTop: 16, marginHorizontal: 16 },
  button: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1.5,
    borderRadius: 25,
    borderColor: Colors.persimmon,
    backgroundColor: surface,
  },
  label: { fontSize: textSize(16), fontWeight: 'bold', color: accentText },
  note: { marginTop: 8, fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
});
