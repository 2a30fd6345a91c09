import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { card, quietText } from '@/ui/look';
import { BirthMonthField, Text } from '@/ui/UiKit';

import { PhoneField } from './PhoneField';
import type { ContactBlock } from './useContact';

/** Asks for what the account doesn't know of the customer. */
export function UserInfoConfirm({ block }: { block: ContactBlock }) {
  const styles = useStyles(sheet);
  const { form, change, error, isPhoneWrong, asksBirth, asksPhone } = block;
  return (
    <View style={styles.block}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('ConfirmBooking.titleConfirmUserInfo')}
      </Text>
      {asksBirth && (
        <>
          <BirthMonthField
            year={form.year}
            month={form.month}
            monthUnit={t('ConfirmBooking.month')}
            onChange={change}
          />
          <Text style={styles.hint}>{t('ConfirmBooking.txtRequiredBirthDate')}</Text>
        </>
      )}
      {asksPhone && (
        <PhoneField
          label={t('completeBooking.phone')}
          placeholder={t('ConfirmBooking.phone_number')}
          value={form.phone}
          isWrong={isPhoneWrong}
          onChangeText={(text) => change({ phone: text.trim() })}
        />
      )}
      <FieldMessage>{error}</FieldMessage>
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { ...card, marginTop: 16, padding: 16, gap: 12 },
  title: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  hint: { marginTop: -6, fontSize: textSize(12), color: quietText },
});
