import { StyleSheet, View } from 'react-native';

import { deleteUserAccount } from '@/data/api/account';
import { FormPage } from '@/features/auth/shared/FormPage';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import { MainButton, SecondaryButton } from '@/ui/UiKit';

import { useLeaving } from './useLeaving';
import { Warning } from './Warning';

/** Deletes the account without asking why. */
export function DeleteAccountUserScreen() {
  const { isSending, askToLeave } = useLeaving(deleteUserAccount);

  return (
    <FormPage title={t('UserInfo.titlePageDelAcc')} isBusy={isSending}>
      <Warning />
      <View style={styles.buttons}>
        <SecondaryButton label={t('UserInfo.cancel')} onPress={() => NavigationHelper.goBack()} />
        <MainButton label={t('UserInfo.confirmDel')} onPress={askToLeave} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 28, gap: 12 } });
