import { StyleSheet, View } from 'react-native';

import { updatePosCustomer } from '@/data/api/account';
import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { CHANGE_USER_INFO_TYPE } from '@/resources/constants/account';
import { GENDER_TYPE } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { FieldLabel, MainButton, SecondaryButton } from '@/ui/UiKit';

import { Current } from './Current';
import { EditPage } from './EditPage';
import { genderText } from './member.rules';
import type { GenderEdit } from './routes';
import { useMemberEdit } from './useMemberEdit';

const genders = [GENDER_TYPE.MALE, GENDER_TYPE.FEMALE] as const;

export function ChangeGenderUserScreen({ route }: ScreenProps<GenderEdit>) {
  const before = route.params?.infoDetail?.gender;
  const current = useAppSelector(({ auth }) => auth.userInfo?.gender) ?? before;
  const edit = useMemberEdit({
    initialValues: { gender: Number(before) || GENDER_TYPE.DEFAULT },
    judged: [],
    save: ({ gender }) => updatePosCustomer({ page: CHANGE_USER_INFO_TYPE.CHANGE_GENDER, gender }),
    taken: ({ gender }) => ({ gender }),
    success: t('UserInfo.changedGenderSuccess'),
  });
  const { values, set } = edit.form;
  return (
    <EditPage
      title={t('UserInfo.titleChangeGenderPage')}
      edit={edit}
      isUnchanged={!values.gender || sameId(values.gender, before)}
    >
      <Current label={t('UserInfo.currentGender')}>{genderText(current)}</Current>
      <FieldLabel>{t('UserInfo.gender')}</FieldLabel>
      <View style={styles.row}>
        {genders.map((gender) => {
          const Choice = values.gender === gender ? MainButton : SecondaryButton;
          return (
            <Choice
              key={gender}
              label={genderText(gender)}
              accessibilityRole="radio"
              accessibilityState={{ checked: values.gender === gender }}
              onPress={() => set('gender', gender)}
              style={styles.choice}
            />
          );
        })}
      </View>
    </EditPage>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  choice: { flex: 1, alignSelf: 'auto' },
});
