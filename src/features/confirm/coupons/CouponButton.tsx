import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, quietText, radius, surface } from '@/ui/look';
import { Icon, Text, Touchable } from '@/ui/UiKit';

/** The way to the coupons that can be used. */
export function CouponButton({ onPress }: { onPress: () => unknown }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.entry}>
      <Touchable onPress={onPress} style={styles.button}>
        <Icon name="ticket" size={22} color={Colors.persimmon} />
        <Text style={styles.label}>{t('ReservationsPayment.availableCoupons')}</Text>
      </Touchable>
      <Text style={styles.note}>{t('Coupon.maybeNotUsable')}</Text>
    </View>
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
    borderRadius: radius.pill,
    borderColor: Colors.persimmon,
    backgroundColor: surface,
  },
  label: { fontSize: textSize(17), fontWeight: 'bold', color: accentText },
  note: { marginTop: 8, fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
});
