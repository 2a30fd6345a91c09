import { NewPassRegis } from '@/data/api/account';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { savePassword } from '../shared/acceptCode';
import { FormPage } from '../shared/FormPage';
import { NewPasswordFields } from '../shared/NewPasswordFields';
import { Paragraph } from '../shared/Paragraph';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';

interface Params {
  customer_id: Id;
  email: string;
  /** Stands for the customer, who is not signed in. */
  token: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    NewPassRegistration: Params;
  }
}

const places = {
  password: 'Customer.password',
  password_confirm: 'Customer.password_confirm',
};

export function NewPassRegistration({ route: { params = {} } }: ScreenProps<Params>) {
  const { customer_id = '', email = '', token = null } = params;
  const form = useServerForm({
    initialValues: { password: '', password_confirm: '' },
    send: async (passwords) => {
      try {
        const paramsLogin = { email, password: passwords.password };
        const save = () => NewPassRegis({ customer_id, ...passwords, token });
        if (!(await savePassword(paramsLogin, save))) return;
        form.goOn(() => {
          // No way back leads into the used forms, but to the login where it was asked for.
          NavigationHelper.navigate('LoginTroubleScreen', undefined, { pop: true });
          NavigationHelper.navigate('CompletePassRegistration', { paramsLogin });
        });
      } catch (failure) {
        form.showFailure(failure, fieldErrors(failure, places));
      }
    },
  });

  return (
    <FormPage form={form} title={t('NewPassword.title')}>
      <Paragraph>{t('NewPassword.please_enter_pass')}</Paragraph>
      <NewPasswordFields
        form={form}
        password={{ label: t('NewPassword.new_pass'), hint: t('NewPassword.new_pass2') }}
        confirmation={{
          label: t('NewPassword.confirm_new_pass'),
          hint: t('NewPassword.confirm_new_pass2'),
        }}
        onEnter={form.submit}
      />
      <MainButton label={t('NewPassword.send')} onPress={form.submit} />
    </FormPage>
  );
}
