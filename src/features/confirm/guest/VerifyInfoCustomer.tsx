import { useRef, useState } from 'react';
import { View, type TextInput } from 'react-native';

import { sendVerifyAuthWithCode } from '@/data/api/account';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { useLoadingOverlay } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useStyles } from '@/data/store/hooks';
import { draftOf, GUEST, keepDraft } from '@/data/util/drafts';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName } from '@/resources/analyticsName';
import { VERIFY_AUTHENTICATION_TYPE } from '@/resources/constants/booking';
import { Environment } from '@/resources/environment';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { FieldMessage } from '@/ui/FieldMessage';
import { card, quietText } from '@/ui/look';
import { BirthMonthField, FieldLabel, MainButton, NO_MONTH, NO_YEAR, Text } from '@/ui/UiKit';

import { birthMonth } from '../contact/contact.rules';
import { PhoneField } from '../contact/PhoneField';
import { type GuestBooking, withGuest } from './guestBooking';

const PHONE_DIGITS = 11;
const send_by = VERIFY_AUTHENTICATION_TYPE.SMS_TYPE;

interface Typed {
  phone: string;
  year: number | string;
  month: number | string;
}
const nothing: Typed = { phone: '', year: NO_YEAR, month: NO_MONTH };

interface Props {
  /** The booking as it is chosen at the press. */
  getInitParams: () => Required<Pick<GuestBooking, 'paramsConfirm' | 'dataConfirmBooking'>> &
    Pick<GuestBooking, 'fromScreen'>;
}

/** Books without an account: a mobile number takes its place, proved by a code. */
export function VerifyInfoCustomer({ getInitParams }: Props) {
  const styles = useStyles(sheet);
  const load = useLoadingOverlay();
  const { send } = useSendingLock();
  const [typed, setTyped] = useState<Typed>(() => JSON.parse(draftOf(GUEST) || 'null') ?? nothing);
  const { phone, ...birth } = typed;
  const [error, setError] = useState('');
  const change = (part: Partial<Typed>) => {
    const changed = { ...typed, ...part };
    setTyped(changed);
    keepDraft(GUEST, JSON.stringify(changed));
    // It was about what stood there.
    setError('');
  };
  const phoneField = useRef<TextInput>(null);

  /** The button stands so far below that the message may be out of sight; the focus brings it back. */
  const refuse = (message: string) => {
    setError(message);
    phoneField.current?.focus();
  };

  const askForCode = async (): Promise<void> => {
    const contact = { phone_no: phone, birth_date: birthMonth(birth.year, birth.month) };
    const booking = getInitParams();
    const email_address = Environment.GUEST_PLACEHOLDER_EMAIL;
    const data: GuestBooking = {
      ...booking,
      ...contact,
      paramsConfirm: withGuest(booking.paramsConfirm, { ...contact, email_address }),
    };
    try {
      const request = sendVerifyAuthWithCode({ send_by, customer_name: '', ...contact });
      const answer = await unlessLeft(request);
      if (!responseSuccess(answer)) return;
      setError('');
      NavigationHelper.navigate('VerifySMSScreen', { send_by, data, hideModalVerify: true });
    } catch (failure) {
      const { reason } = failureOf(failure);
      if (reason) refuse(reason);
      else tellFailure(failure);
    }
  };

  const handleVerifyInfoCustomer = () => {
    if (phone.length !== PHONE_DIGITS || /\D/.test(phone)) {
      refuse(t('GuestBooking.wrongPhone'));
      return;
    }
    void send(() => load(askForCode));
  };

  return (
    <View style={styles.block}>
      <View>
        <FieldLabel>{t('GuestBooking.phone')}</FieldLabel>
        <PhoneField
          ref={phoneField}
          label={t('GuestBooking.phone')}
          placeholder={t('GuestBooking.digits')}
          maxLength={PHONE_DIGITS}
          value={phone}
          isWrong={!!error}
          onChangeText={(text) => change({ phone: text })}
        />
        <FieldMessage>{error}</FieldMessage>
      </View>
      <View>
        <FieldLabel>{t('GuestBooking.birth')}</FieldLabel>
        <BirthMonthField {...birth} onChange={change} />
      </View>
      <MainButton
        label={t('GuestBooking.book')}
        disable={!phone || birth.year === NO_YEAR || birth.month === NO_MONTH}
        onPress={handleVerifyInfoCustomer}
        eventName={AnalyticsName.ConfirmBookingGuest.g1ClickS3}
      />
      <Text style={styles.note}>{t('GuestBooking.priceNote')}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  block: { ...card, marginTop: 16, padding: 16, gap: 16 },
  note: { fontSize: textSize(12), lineHeight: textSize(18), color: quietText },
});
