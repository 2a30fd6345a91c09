import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { accentText, hairline, quietText, radius, surface, TARGET } from '@/ui/look';
import { MainButton, Text, Touchable } from '@/ui/UiKit';

interface Props {
  customerId: Id;
  shopNo: Id | undefined;
  /** Leads to what has to be filled in first; until then nobody can book. */
  onMissing: (() => void) | undefined;
  isSending: boolean;
  onPress: () => void;
}

/** The one step on: booking, or signing in for it. */
export function Footer({ customerId, shopNo, onMissing, isSending, onPress }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.footer}>
      {onMissing ? (
        <Touchable onPress={onMissing} style={styles.missing}>
          <Text style={[styles.notice, styles.missingText]}>
            {t('ConfirmBooking.contactMissing')}
          </Text>
        </Touchable>
      ) : (
        <Text style={[styles.notice, styles.usual]}>{t('ConfirmBooking.notification')}</Text>
      )}
      {customerId ? (
        <MainButton
          label={t('ConfirmBooking.make_reservation')}
          loading={isSending}
          disable={!!onMissing}
          onPress={onPress}
          eventName={AnalyticsName.ConfirmBooking}
          eventParam={{ customer_id: customerId, shop_no: shopNo }}
          style={styles.button}
          labelStyle={styles.label}
        />
      ) : (
        <Touchable onPress={onPress} style={[styles.button, styles.login]}>
          <Text style={styles.label}>{t('ConfirmBooking.loginAndBook')}</Text>
          <Text style={styles.note}>{t('ConfirmBooking.memberPrice')}</Text>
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
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(17),
    color: quietText,
  },
  usual: { marginBottom: 10 },
  missing: { minHeight: TARGET, marginTop: -10, justifyContent: 'center' },
  missingText: { color: accentText, textDecorationLine: 'underline' },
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
