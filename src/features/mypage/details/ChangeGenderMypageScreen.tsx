import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { dispatch } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { updateUserInfo } from '@/data/store/actions/auth';
import { useAppSelector } from '@/data/store/hooks';
import { showNotifyMessage } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { GenderChoice } from '@/features/auth/registry/GenderChoice';
import { FormPage } from '@/features/auth/shared/FormPage';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import { FieldLabel, MainButton, SecondaryButton } from '@/ui/UiKit';

import { Current } from '../member/Current';
import { genderText } from '../member/member.rules';
import { backToDetails } from './backToDetails';

/** A choice can also be taken back: nobody has to state a gender. */
export function ChangeGenderMypageScreen() {
  const known = useAppSelector(({ auth }) => auth.userInfo?.gender);
  const [gender, setGender] = useState<number | null>(Number(known) || null);
  const [isTouched, setTouched] = useState(false);
  const { isSending, send, goOn } = useSendingLock();

  const save = () =>
    send(async () => {
      try {
        if (!responseSuccess(await updateProfile({ gender }))) return;
        dispatch(updateUserInfo({ gender: gender ?? undefined }));
        showNotifyMessage(t('UserInfo.changedGenderSuccess'));
        goOn(backToDetails);
      } catch (failure) {
        tellFailure(failure);
      }
    });

  return (
    <FormPage title={t('UserInfo.titleChangeGenderPage')} isBusy={isSending}>
      <Current label={t('UserInfo.currentGender')}>{genderText(known)}</Current>
      <FieldLabel>{t('UserInfo.gender')}</FieldLabel>
      <GenderChoice
        value={gender}
        onChange={(choice) => {
          setGender(choice);
          setTouched(true);
        }}
      />
      <View style={styles.buttons}>
        <MainButton label={t('UserInfo.changeInfo')} disable={!isTouched} onPress={save} />
        <SecondaryButton label={t('UserInfo.cancel')} onPress={() => NavigationHelper.goBack()} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 28, gap: 12 } });
