import { useState } from 'react';
import { Keyboard, View } from 'react-native';

import { verifyCoupon } from '@/data/api/coupons';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useStyles, useTheme } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { dismissPopup } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { FieldMessage } from '@/ui/FieldMessage';
import { field, TARGET } from '@/ui/look';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, COLUMN } from '@/ui/popup/parts';
import { Text, InputText as TextField } from '@/ui/UiKit';

interface Props {
  title?: string;
  subTitle?: string;
  /** Above the field. */
  message?: string;
  couponID: string;
  /** Runs with the right password. */
  callback?: (couponID: string, password: string) => Promise<void>;
}

/** Some coupons are only for those who were told their password. */
export function ModalVerifyCoupon({ title, subTitle, message, couponID, callback }: Props) {
  const styles = useStyles(sheet);
  const colors = popupColors(useTheme());
  const { isSending, send } = useSendingLock();
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');

  const verify = async (): Promise<void> => {
    try {
      const answer = await verifyCoupon(couponID, password);
      if (!answer) return;
      if (!responseSuccess(answer)) throw answer;
      if (isTrue(answer.data.data)) await callback?.(couponID, password);
      else setError(t('AddCoupon.wrongPassword'));
    } catch (failure) {
      setError(failureOf(failure).text);
    }
    Keyboard.dismiss();
  };
  const onPressVerifyCoupon = () => password && void send(verify);

  return (
    <AboveKeyboard>
      <NoticeCard notice title={title} text={subTitle} onClose={dismissPopup}>
        <View style={styles.form}>
          {!!message && <Text style={[styles.label, { color: colors.message }]}>{message}</Text>}
          <View style={styles.field}>
            <TextField
              accessibilityLabel={message}
              secureTextEntry
              autoCapitalize="none"
              maxLength={30}
              value={password}
              onChangeText={setPassword}
              onSubmitEditing={onPressVerifyCoupon}
              style={styles.input}
            />
          </View>
          <FieldMessage>{error}</FieldMessage>
        </View>
        <CardButton
          label="OK"
          disable={!password}
          loading={isSending}
          onPress={onPressVerifyCoupon}
        />
      </NoticeCard>
    </AboveKeyboard>
  );
}

const sheet = createDynamicStyle({
  form: { width: COLUMN, marginBottom: 18 },
  label: { marginBottom: 6, fontSize: textSize(15), lineHeight: textSize(21) },
  field: { flexBasis: TARGET, paddingHorizontal: 12, ...field },
  input: { flex: 1, fontSize: textSize(15) },
});
