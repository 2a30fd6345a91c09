import { IssueSMSCode } from '@/data/api/account';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { askFirst, showError } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { FormField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { plainDigits } from '../shared/numbers';
import { Paragraph } from '../shared/Paragraph';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { ContactLine } from './ContactLine';
import { mobileNumberMessage } from './mobileNumber.rules';
import { returnToCode, type SideScreenParams } from './sideScreens';

const numberQuestion = (number: string) => ({
  title: number,
  message: t('popUpSmsScreen.textInsignSms'),
  no: t('popUpSmsScreen.return'),
  yes: t('popUpSmsScreen.loginSms'),
  mustAnswer: true,
});

/** Has the code of a registration sent to a mobile phone instead. */
export function SMScodeScreen({ route: { params = {} } }: ScreenProps<SideScreenParams>) {
  const { customer_id: id = '' } = params;
  const { isSending, send, goOn } = useSendingLock();

  const errorsOf = (failure: unknown) =>
    fieldErrors(failure, { phone_no: 'Customer.phone_no' }, 'whole');

  const sendCode = (phone_no: string) =>
    send(async () => {
      try {
        const answer = await IssueSMSCode({ phone_no, id }, false);
        if (responseSuccess(answer)) goOn(() => returnToCode(params, { fromSMSCode: true }));
      } catch (failure) {
        const errors = errorsOf(failure);
        const isAnswered = !!(failure as { status?: number } | undefined)?.status;
        if (errors.phone_no || !isAnswered) form.showFailure(failure, errors);
        else showError(t('NoticeError'), t('SmsScreen.notSent'));
      }
    });

  const form = useServerForm({
    initialValues: { phone_no: '' },
    keep: (text) => text,
    validate: ({ phone_no }) => ({ phone_no: mobileNumberMessage(plainDigits(phone_no)) }),
    send: async ({ phone_no: typed }) => {
      const phone_no = plainDigits(typed);
      try {
        const answer = await IssueSMSCode({ phone_no, id }, true);
        if (responseSuccess(answer)) {
          goOn(() => askFirst(numberQuestion(phone_no), () => sendCode(phone_no)));
        }
      } catch (failure) {
        form.showFailure(failure, errorsOf(failure));
      }
    },
  });
  const { phone_no } = form.values;

  return (
    <FormPage form={form} title={t('SmsScreen.tittle')} isBusy={form.isSending || isSending}>
      <Paragraph>{t('SmsScreen.smsInfo')}</Paragraph>
      <FormField
        form={form}
        name="phone_no"
        placeholder={t('SmsScreen.smsPlaceholder')}
        keyboardType="number-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
      />
      <MainButton
        label={t('SmsScreen.smsLogin')}
        disable={!phone_no}
        onPress={() => phone_no.trim() && form.submit()}
        style={{ marginBottom: 24 }}
      />
      <ContactLine />
    </FormPage>
  );
}
