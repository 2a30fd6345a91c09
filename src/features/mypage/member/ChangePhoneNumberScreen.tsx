import { updateInfoUser } from '@/data/api/account';
import { FormField } from '@/features/auth/shared/fields';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { EditPage } from './EditPage';
import type { PhoneEdit } from './routes';
import { useMemberEdit } from './useMemberEdit';

const LONGEST = 11;

export function ChangePhoneNumberScreen({ route }: ScreenProps<PhoneEdit>) {
  const current = route.params?.infoDetail?.phone_no ?? '';
  const edit = useMemberEdit({
    initialValues: { phone_no: current },
    judged: ['phone_no'],
    // A limit of the field itself would cut a pasted number before its hyphens are gone.
    keep: (text) => text.slice(0, LONGEST),
    save: ({ phone_no }) => updateInfoUser({ page: CHANGE_USER_INFO_TYPE.CHANGE_TEL, phone_no }),
    taken: ({ phone_no }) => ({ phone_no }),
    success: t('UserInfo.changePhoneSuccess'),
  });
  return (
    <EditPage
      title={t('UserInfo.titlePagePhoneNo')}
      edit={edit}
      isUnchanged={edit.form.values.phone_no === current}
    >
      <FormField
        form={edit.form}
        name="phone_no"
        label={t('UserInfo.phone_no')}
        placeholder={t('UserInfo.phone_no')}
        keyboardType="number-pad"
        autoComplete="tel"
        textContentType="telephoneNumber"
        onlyNumber
      />
    </EditPage>
  );
}
