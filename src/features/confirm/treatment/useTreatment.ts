import { dispatch, getState } from '@/data/access';
import { AddUpdateSettings, getSettingOption, UpdateAccount } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { readAccountSettings } from '@/data/session/accountSettings';
import { updateAccountSettingAction } from '@/data/store/actions/stack';
import { selectAccountSetting } from '@/data/store/selectors';
import { listOf, responseSuccess } from '@/data/util/response';

import { readTreatment, settingsOf, type Treatment, withSaved } from './treatment.rules';

/** `onSaved` runs once the app's own settings are the new ones. */
export function useTreatment(onSaved: () => void) {
  const { isSending, send, goOn } = useSendingLock();

  const {
    data: treatment,
    status,
    reload,
    change,
  } = useRead('', async () => {
    const [options, settings] = await Promise.all([
      listOf(getSettingOption()),
      readAccountSettings(),
    ]);
    return options && settings && readTreatment(options, settings);
  });

  const store = async (changes: ReturnType<typeof settingsOf>): Promise<boolean> => {
    // No control here changes them, but the account wants them with every change. A booking in another
    // tab may just have added the birth date.
    const { birth_date = '', anniversary = '' } = getState().auth.userInfo ?? {};
    const answers = await Promise.all([
      UpdateAccount(birth_date, anniversary),
      AddUpdateSettings(changes),
    ]);
    if (!answers.every(responseSuccess)) return false;
    const settings = await readAccountSettings().catch(() => undefined);
    if (!settings) {
      dispatch(updateAccountSettingAction(withSaved(selectAccountSetting(getState()), changes)));
    }
    return true;
  };

  const save = () =>
    treatment &&
    void send(async () => {
      try {
        if (await store(settingsOf(treatment))) goOn(onSaved);
      } catch (failure) {
        // The choices stay on the screen and can be saved again.
        tellFailure(failure);
      }
    });

  return {
    treatment,
    status,
    reload,
    change: (part: Partial<Treatment>) => change((before) => ({ ...before, ...part })),
    isSending,
    save,
  };
}
