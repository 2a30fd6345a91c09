import { ChangeEmailRegis } from '@/data/api/account';
import { stripTags } from '@/data/util/codecs';
import { responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { EmailField } from '../shared/fields';
import { FormPage } from '../shared/FormPage';
import { fieldErrors } from '../shared/serverErrors';
import { useServerForm } from '../shared/useServerForm';
import { returnToCode, type SideScreenParams } from './sideScreens';

/** Corrects the address of a registration that waits for its code. */
export function EmailAdressChange({ route: { params = {} } }: ScreenProps<SideScreenParams>) {
  const form = useServerForm({
    initialValues: { email: '' },
    send: async ({ email }) => {
      try {
        const answer = await ChangeEmailRegis({ email, id: params.customer_id ?? '' });
        if (!responseSuccess(answer)) return;
        form.goOn(() => returnToCode(params, { emailNew: stripTags(email) }));
      } catch (failure) {
        form.showFailure(failure, fieldErrors(failure, { email: 'Customer.email' }));
      }
    },
  });

  return (
    <FormPage form={form} title={t('AuthenCodeRegister.emailAdressTittle')}>
      <EmailField
        form={form}
        name="email"
        label={t('AuthenCodeRegister.textEmailAdress')}
        onEnter={form.submit}
      />
      <MainButton label={t('AuthenCodeRegister.textInputEmail')} onPress={form.submit} />
    </FormPage>
  );
}
