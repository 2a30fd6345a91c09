import { VerifySMSChangeEmail } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { halfWidthDigits } from '@/ui/digits';
import { MainButton } from '@/ui/UiKit';

import { CodeField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { Paragraph } from '../shared/Paragraph';
import { refusalOf } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import type { MemberParams } from './member';

/** Takes the code from the text message; it opens the way to the member's address. */
export function CFCodeChangeEmail({ route: { params = {} } }: ScreenProps<MemberParams>) {
  const { id = '', dtb_customer_id = '', actionKey } = params;
  const isChange = actionKey === ACTION_KEY.CONFIRM_CHANGE_EMAIL;

  const explain = () => form.showErrors({ activation_sms_key: t('CodeChangeEmail.wrong') });

  const form = useServerForm({
    initialValues: { activation_sms_key: '' },
    keep: (text) => text.replace(/\s/g, ''),
    send: async (typed) => {
      const activation_sms_key = halfWidthDigits(typed.activation_sms_key);
      try {
        const answer = await VerifySMSChangeEmail({ id, activation_sms_key, dtb_customer_id });
        const customer = answer?.data?.Customer;
        if (!customer) {
          if (refusalOf(answer)?.ErrorDetail) explain();
          return;
        }
        // The code is used: whoever goes back needs another one.
        form.goOn(() =>
          NavigationHelper.replace(isChange ? 'ConfirmNewEmail' : 'VerifyEmailSuccess', {
            id: customer.id,
            dtb_customer_id: customer.dtb_customer_id,
            email: customer.email,
            token: customer.token,
            actionKey,
          }),
        );
      } catch (failure) {
        if (refusalOf(failure)?.ErrorDetail) explain();
        else tellFailure(failure);
      }
    },
  });

  return (
    <FormPage form={form} title={t('CodeChangeEmail.title')}>
      <Paragraph style={{ marginBottom: 4 }}>{t('CodeChangeEmail.container')}</Paragraph>
      <Paragraph>{t('CodeChangeEmail.containerTwo')}</Paragraph>
      <CodeField
        form={form}
        name="activation_sms_key"
        placeholder={t('CodeChangeEmail.place_holder')}
        keyboardType="default"
        onEnter={form.submit}
      />
      <MainButton label={t('CodeChangeEmail.button')} onPress={form.submit} />
    </FormPage>
  );
}
