import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { dispatch } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { failureOf } from '@/data/requests/failure';
import { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateUserInfo } from '@/data/store/actions/auth';
import { useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { COLUMN } from '@/ui/popup/parts';
import { CodeEntry, Text, Touchable } from '@/ui/UiKit';
import { useAnnounced } from '@/ui/useAnnounced';

import type { Contact } from './contact.rules';
import { refusedFields } from './refusal';
import { useResend } from './useResend';

interface Props {
  phoneNo: string;
  /** Only when it has changed too. */
  birthDate?: string;
  /** The account holds the new values. */
  onSubmitUserInfo: (changed: Partial<Contact>) => void;
}

/** Takes the code that was sent to a new phone number. */
export function ModalVerifyUser({ phoneNo, birthDate, onSubmitUserInfo }: Props) {
  const colors = popupColors(useTheme());
  const { isLoading, load } = useLoading();
  const { send } = useSendingLock();
  const newest = useNewest();
  const [code, setCode] = useState('');
  const [error, setError] = useState('');
  useAnnounced(error);

  const type = (typed: string) => {
    setCode(typed);
    setError('');
  };

  const verify = async (typed: string): Promise<void> => {
    const isOpen = newest();
    const changed = { phone_no: phoneNo, ...(birthDate && { birth_date: birthDate }) };
    try {
      const answer = await load(() => updateProfile({ ...changed, activation_sms_key: typed }));
      if (!responseSuccess(answer)) return;
      dispatch(updateUserInfo(changed));
      // Whoever has closed it meanwhile doesn't book.
      if (!isOpen()) return;
      dismissPopup();
      onSubmitUserInfo(changed);
    } catch (failure) {
      const refused = refusedFields(failure, ['activation_sms_key']);
      setError(refused.activation_sms_key || refused.error || failureOf(failure).text);
    }
  };

  const { isResting, resend } = useResend(async () => {
    type('');
    try {
      await load(() => updateProfile({ phone_no: phoneNo }));
    } catch (failure) {
      const refused = refusedFields(failure, ['phone_no']);
      setError(refused.phone_no || refused.error || failureOf(failure).text);
    }
  });

  return (
    <AboveKeyboard>
      <NoticeCard
        notice
        title={t('ConfirmBooking.authCode')}
        text={t('ConfirmBooking.authSms', { value: phoneNo })}
        onClose={dismissPopup}
      >
        {!!error && (
          <Text accessibilityRole="alert" style={styles.error}>
            {error}
          </Text>
        )}
        <CodeEntry
          value={code}
          onChange={type}
          onComplete={(typed) => void send(() => verify(typed))}
        />
        <Touchable
          onPress={resend}
          disable={isResting}
          loading={isLoading}
          spinColor={colors.icon}
          style={styles.resend}
        >
          <Text style={[styles.link, { color: colors.message }]}>
            {t('ConfirmBooking.resendAuth')}
          </Text>
        </Touchable>
      </NoticeCard>
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  error: { width: COLUMN, textAlign: 'center', fontSize: textSize(15), color: Colors.imperialRed },
  resend: { minHeight: 44, justifyContent: 'center' },
  link: { fontSize: textSize(15), textDecorationLine: 'underline' },
});
