import { sendVerifyAuthWithCode } from '@/data/api/account';
import { register, type VerifyCustomerOption } from '@/data/ports';
import { tellFailure } from '@/data/requests/failure';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { VERIFY_AUTHENTICATION_TYPE } from '@/resources/constants/booking';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { ModalCheckBooking } from '@/ui/UiKit';

import { contactOf, type GuestBooking } from './guestBooking';

const { EMAIL_TYPE, SMS_TYPE } = VERIFY_AUTHENTICATION_TYPE;

/** Lets the one who books choose how the code arrives. */
function VerifyCustomerOptionComponent({
  data,
  hideEmailOption,
  hidePhoneOption,
}: VerifyCustomerOption) {
  const byMail = t('verifyOTP.verify_email');
  const bySms = t('verifyOTP.verify_sms');
  return (
    <ModalCheckBooking
      title={t('verifyOTP.certification')}
      subTitle={t('verifyOTP.receive_and_verify')}
      message={`${data.phone_no ?? ''}\n${data.email_address ?? ''}`}
      buttons={[...(hideEmailOption ? [] : [byMail]), ...(hidePhoneOption ? [] : [bySms])]}
      widthModal={widthPercentageToDP(86)}
      callback={(button) => {
        const send_by = button === byMail ? EMAIL_TYPE : SMS_TYPE;
        // The next screen can send it again.
        sendVerifyAuthWithCode({ send_by, ...contactOf(data) }).catch(tellFailure);
        NavigationHelper.navigate('VerifySMSScreen', { send_by, data: data as GuestBooking });
      }}
    />
  );
}

register({ VerifyCustomerOption: VerifyCustomerOptionComponent });
