import { updateInfoUser } from '@/data/api/account';
import { NewPasswordFields } from '@/features/auth/shared/NewPasswordFields';
import { t } from '@/resources/translator';

import { EditPage } from './EditPage';
import { useMemberEdit } from './useMemberEdit';

const textsOf = (label: string) => ({
  label,
  hint: t('UserInfo.halfWidth'),
  placeholder: label,
});

export function ChangePasswordScreen() {
  const edit = useMemberEdit({
    initialValues: { password: '', password_confirm: '' },
    judged: ['password', 'password_confirm'],
    extent: 'whole',
    save: (passwords) => updateInfoUser({ page: 'change_password', ...passwords }),
    // No password is kept on the phone.
    taken: () => ({}),
    success: t('UserInfo.changePassSuccess'),
  });
  return (
    <EditPage title={t('UserInfo.titleChangePassPage')} edit={edit}>
      <NewPasswordFields
        form={edit.form}
        password={textsOf(t('UserInfo.newPassword'))}
        confirmation={textsOf(t('UserInfo.confirmNewPassword'))}
      />
    </EditPage>
  );
}
