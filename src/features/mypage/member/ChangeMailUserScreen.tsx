import { updateInfoUser } from '@/data/api/account';
import { EmailField } from '@/features/auth/shared/fields';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { Current } from './Current';
import { EditPage } from './EditPage';
import type { EmailEdit } from './routes';
import { useMemberEdit } from './useMemberEdit';

export function ChangeMailUserScreen({ route }: ScreenProps<EmailEdit>) {
  const current = route.params?.infoDetail?.email ?? '';
  const edit = useMemberEdit({
    initialValues: { email: '' },
    judged: ['email'],
    extent: 'whole',
    save: ({ email }) => updateInfoUser({ page: CHANGE_USER_INFO_TYPE.CHANGE_EMAIL, email }),
    taken: ({ email }) => ({ email }),
    success: t('UserInfo.changeMailSuccess'),
  });
  const { values, formProps } = edit.form;
  const isTyped = !!formProps.touched.email;
  return (
    <EditPage
      title={t('UserInfo.titleChangeMailPage')}
      edit={edit}
      isUnchanged={!isTyped || values.email === current || /^\s/.test(values.email)}
    >
      <Current label={t('UserInfo.currentMail')}>{current}</Current>
      <EmailField
        form={edit.form}
        name="email"
        label={t('UserInfo.newMail')}
        placeholder={t('UserInfo.newMail')}
      />
    </EditPage>
  );
}
