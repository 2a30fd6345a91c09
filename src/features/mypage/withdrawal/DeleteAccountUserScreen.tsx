import { StyleSheet, View } from 'react-native';

import { deleteUserAccount } from '@/data/api/account';
import { tellFailure } from '@/data/util/failure';
import { responseSuccess } from '@/data/util/response';
import { useSendingLock } from '@/data/util/useSendingLock';
import { FormPage } from '@/features/auth/shared/FormPage';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import { MainButton, SecondaryButton } from '@/ui/UiKit';

import { askToLeave, leaveMembership } from './askToLeave';
import { Warning } from './Warning';

/** Deletes the account without asking why. */
export function DeleteAccountUserScreen() {
  const { isSending, send } = useSendingLock();
  const deleteAccount = () =>
    send(async () => {
      try {
        if (responseSuccess(await deleteUserAccount())) leaveMembership();
      } catch (failure) {
        tellFailure(failure);
      }
    });

  return (
    <FormPage title={t('UserInfo.titlePageDelAcc')} isBusy={isSending}>
      <Warning />
      <View style={styles.buttons}>
        <SecondaryButton label={t('UserInfo.cancel')} onPress={() => NavigationHelper.goBack()} />
        <MainButton label={t('UserInfo.confirmDel')} onPress={() => askToLeave(deleteAccount)} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 28, gap: 12 } });
