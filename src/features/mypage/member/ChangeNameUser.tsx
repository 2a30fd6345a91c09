import { updatePosCustomer } from '@/data/api/account';
import { FormField } from '@/features/auth/shared/fields';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { EditPage } from './EditPage';
import type { NameEdit } from './routes';
import { useMemberEdit } from './useMemberEdit';

export function ChangeNameUser({ route }: ScreenProps<NameEdit>) {
  const current = route.params?.infoDetail?.name ?? '';
  const edit = useMemberEdit({
    initialValues: { name: current },
    judged: ['name'],
    save: ({ name }) => updatePosCustomer({ page: CHANGE_USER_INFO_TYPE.CHANGE_NAME, name }),
    taken: ({ name }) => ({ name }),
    success: t('UserInfo.changedNameSuccess'),
  });
  return (
    <EditPage
      title={t('UserInfo.titleChangeNamePage')}
      edit={edit}
      isUnchanged={edit.form.values.name === current}
    >
      <FormField
        form={edit.form}
        name="name"
        label={t('UserInfo.subTitleName')}
        hint={t('UserInfo.titleName')}
      />
    </EditPage>
  );
}
