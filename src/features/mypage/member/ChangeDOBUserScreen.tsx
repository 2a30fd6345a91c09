import { useRef } from 'react';

import { updatePosCustomer } from '@/data/api/account';
import { useStyles } from '@/data/store/hooks';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { field, font, TARGET } from '@/ui/look';
import { FieldLabel, Text, Touchable, type SheetHandle } from '@/ui/UiKit';

import { Current } from './Current';
import { shownDate } from './date.rules';
import { DateSheet } from './DateSheet';
import { EditPage } from './EditPage';
import type { BirthDateEdit } from './routes';
import { useMemberEdit } from './useMemberEdit';

export function ChangeDOBUserScreen({ route }: ScreenProps<BirthDateEdit>) {
  const styles = useStyles(sheet);
  const picker = useRef<SheetHandle>(null);
  const current = route.params?.infoDetail?.birth_date ?? '';
  const edit = useMemberEdit({
    initialValues: { birth_date: current },
    judged: ['birth_date'],
    save: ({ birth_date }) =>
      updatePosCustomer({ page: CHANGE_USER_INFO_TYPE.CHANGE_DOB, birth_date }),
    taken: ({ birth_date }) => ({ birth_date }),
    success: t('UserInfo.changedDobSuccess'),
  });
  const { values, set } = edit.form;
  return (
    <EditPage
      title={t('UserInfo.titleChangeDobPage')}
      edit={edit}
      isUnchanged={!values.birth_date || values.birth_date === current}
    >
      <Current label={t('UserInfo.currentDOB')}>{current}</Current>
      <FieldLabel>{t('UserInfo.newDOB')}</FieldLabel>
      <Touchable
        accessibilityLabel={`${t('UserInfo.newDOB')} ${shownDate(values.birth_date)}`}
        onPress={() => picker.current?.open()}
        style={styles.box}
      >
        <Text style={styles.date}>{shownDate(values.birth_date)}</Text>
      </Touchable>
      <DateSheet
        sheet={picker}
        value={values.birth_date}
        onConfirm={(date) => set('birth_date', date)}
      />
    </EditPage>
  );
}

const sheet = createDynamicStyle({
  box: { ...field, minHeight: TARGET, justifyContent: 'center', paddingHorizontal: 12 },
  date: { fontSize: font.body },
});
