import { SendEmailToChangeEmail } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { stripTags } from '@/data/util/codecs';
import { showSuccess } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { EmailField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { fieldErrors, refusalOf } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { AddressBox } from './AddressBox';
import type { MemberParams } from './member';

const showMailSent = (onRead: () => void) =>
  showSuccess(t('ConfirmNewEmail.popup_title'), t('ConfirmNewEmail.popup_message'), onRead);

/** Has a mail sent to the new address; its link makes that the login address. */
export function ConfirmNewEmail({ route: { params = {} } }: ScreenProps<MemberParams>) {
  const { id = '', dtb_customer_id = '', token, actionKey } = params;

  const form = useServerForm({
    initialValues: { email: '' },
    send: async (typed) => {
      const email = stripTags(typed.email);
      try {
        const answer = await SendEmailToChangeEmail({ id, email, dtb_customer_id }, token);
        if (!responseSuccess(answer)) return;
        const next = () => NavigationHelper.navigate('VerifyEmailSuccess', { email, actionKey });
        showMailSent(() => form.goOn(next));
      } catch (failure) {
        if (!refusalOf(failure)?.ErrorDetail) return tellFailure(failure);
        const places = { email: 'Customer.blacklist_customer' };
        form.showErrors({
          email: t('ConfirmNewEmail.error'),
          ...fieldErrors(failure, places, 'whole'),
        });
      }
    },
  });

  return (
    <FormPage form={form} title={t('ConfirmNewEmail.title')}>
      <AddressBox label={t('ConfirmNewEmail.content')}>{params.email}</AddressBox>
      <EmailField
        form={form}
        name="email"
        label={t('ConfirmNewEmail.place_holder')}
        placeholder={t('ConfirmNewEmail.place_holder')}
        onEnter={form.submit}
      />
      <MainButton label={t('ConfirmNewEmail.buttonSubmit')} onPress={form.submit} />
    </FormPage>
  );
}
