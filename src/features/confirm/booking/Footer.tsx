import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { hairline, quietText, radius, surface } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

interface Props {
  customerId: Id;
  shopNo: Id | undefined;
  disable: boolean;
  isSending: boolean;
  onPress: () => void;
}

/** The one step on: booking, or signing in for it. */
export function Footer({ customerId, shopNo, disable, isSending, onPress }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.footer}>
      <Text style={styles.notice}>{t('ConfirmBooking.notification')}</Text>
      {customerId ? (
        <MainButton
          label={t('ConfirmBooking.make_reservation')}
          loading={isSending}
          disable={disable}
          onPress={onPress}
          eventName={AnalyticsName.ConfirmBooking}
          eventParam={{ customer_id: customerId, shop_no: shopNo }}
          style={styles.button}
          labelStyle={styles.label}
        />
      ) : (
        <Touchable onPress={onPress} style={[styles.button, styles.login]}>
          <Text style={styles.label}>ログインして予約する</Text>
          <Text style={styles.note}>(アプリ会員価格)</Text>
        </Touchable>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  footer: {
    paddingTop: 10,
    paddingBottom: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  notice: {
    marginBottom: 10,
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(17),
    color: quietText,
  },
  button: { minHeight: 50 },
  login: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    borderRadius: radius.pill,
    backgroundColor: Colors.persimmon,
  },
  label: { fontSize: textSize(17), fontWeight: 'bold', color: Colors.white },
  note: { fontSize: textSize(12), color: Colors.white },
});
