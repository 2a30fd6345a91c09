import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { card, quietText, textSize } from '@/ui/look';
import { BirthMonthField, InputText, Text } from '@/ui/UiKit';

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
        <View style={[styles.field, isPhoneWrong && styles.wrong]}>
          <InputText
            accessibilityLabel={t('completeBooking.phone')}
            placeholder={t('ConfirmBooking.phone_number')}
            keyboardType="number-pad"
            returnKeyType="done"
            autoComplete="tel"
            textContentType="telephoneNumber"
            value={form.phone}
            onChangeText={(text) => change({ phone: text.trim() })}
            style={styles.input}
          />
        </View>
      )}
      {!!error && (
        <Text accessibilityRole="alert" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { ...card, marginTop: 16, padding: 16, gap: 12 },
  title: { fontSize: textSize(15), lineHeight: textSize(22), fontWeight: 'bold' },
  hint: { marginTop: -6, fontSize: textSize(12), color: quietText },
  field: {
    flexGrow: 0,
    flexBasis: 46,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.lightGray,
    backgroundColor: Colors.white,
  },
  wrong: { borderColor: Colors.imperialRed },
  input: { flex: 1, fontSize: textSize(16) },
  error: { fontSize: textSize(13), lineHeight: textSize(19), color: Colors.imperialRed },
});
