import { dispatch } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { getUserInfoAction, updateUserInfo } from '@/data/store/actions/auth';
import { acceptChange } from '@/features/auth/shared/acceptCode';
import { CodeField } from '@/features/auth/shared/fields';
import { FormPage } from '@/features/auth/shared/FormPage';
import { Paragraph } from '@/features/auth/shared/Paragraph';
import { fieldErrors } from '@/features/auth/shared/serverErrors';
import { useServerForm } from '@/features/auth/shared/useServerForm';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { MainButton } from '@/ui/UiKit';

import { backToDetails } from './backToDetails';

interface Params {
  newPhone: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ActiveCodePhoneScreen: Params;
  }
}

/** The code that was sent to the new number. */
export function ActiveCodePhoneScreen({ route }: ScreenProps<Params>) {
  const phone_no = route.params?.newPhone ?? '';
  const form = useServerForm({
    initialValues: { activation_sms_key: '' },
    send: async ({ activation_sms_key }) => {
      try {
        const check = () => updateProfile({ phone_no, activation_sms_key });
        if (!(await acceptChange('phone_no', phone_no, check))) return;
        dispatch(getUserInfoAction());
        dispatch(updateUserInfo({ phone_no }));
        form.goOn(backToDetails);
      } catch (failure) {
        const places = { activation_sms_key: 'activation_sms_key' };
        form.showFailure(failure, fieldErrors(failure, places, 'whole'));
      }
    },
  });
  return (
    <FormPage form={form} title={t('AccountDetails.code')}>
      <Paragraph>{t('AccountDetails.descriptionActive')}</Paragraph>
      <CodeField
        form={form}
        name="activation_sms_key"
        label={t('AccountDetails.code')}
        placeholder={t('AccountDetails.codeHint')}
      />
      <MainButton
        label={t('AccountDetails.send')}
        disable={!form.values.activation_sms_key}
        onPress={form.submit}
      />
    </FormPage>
  );
}
