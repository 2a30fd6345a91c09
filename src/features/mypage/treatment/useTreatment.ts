import { useCallback, useEffect, useState } from 'react';

import {
  AddUpdateSettings,
  getAccountSetting,
  getSettingOption,
  UpdateAccount,
} from '@/data/api/account';
import { dispatch, getState } from '@/data/store/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { updateAccountSettingAction } from '@/data/store/actions/stack';
import { selectAccountSetting } from '@/data/store/selectors';
import { getCustomerID } from '@/data/util/customer';
import { responseSuccess } from '@/data/util/response';
import { useLoading } from '@/data/util/useLoading';
import { useNewest } from '@/data/util/useNewest';
import { useSendingLock } from '@/data/util/useSendingLock';

import { readTreatment, settingsOf, type Treatment, withSaved } from './treatment.rules';

const readSettings = () => getAccountSetting(getCustomerID(getState().auth));

/** `onSaved` runs once the app's own settings are the new ones. */
export function useTreatment(onSaved: () => void) {
  const { isLoading, load } = useLoading();
  const { send } = useSendingLock();
  const newest = useNewest();
  const [treatment, setTreatment] = useState<Treatment>();
  const [hasFailed, setFailed] = useState(false);
  // No control here changes them; the account wants them with every change.
  const [{ birth_date = '', anniversary = '' }] = useState(() => getState().auth.userInfo ?? {});

  const reload = useCallback(
    () =>
      load(async () => {
        const isNewest = newest();
        try {
          const [options, settings] = await Promise.all([getSettingOption(), readSettings()]);
          if (!isNewest()) return;
          if (!responseSuccess(options) || !responseSuccess(settings)) throw settings;
          setTreatment(readTreatment(options.data ?? [], settings.data ?? []));
          dispatch(updateAccountSettingAction(settings.data ?? []));
          setFailed(false);
        } catch {
          if (isNewest()) setFailed(true);
        }
      }),
    [load, newest],
  );

  useEffect(() => {
    void reload();
  }, [reload]);

  const store = async (changes: ReturnType<typeof settingsOf>): Promise<boolean> => {
    const answers = await Promise.all([
      UpdateAccount(birth_date, anniversary),
      AddUpdateSettings(changes),
    ]);
    if (!answers.every(responseSuccess)) return false;
    const read = await readSettings().catch(() => undefined);
    const settings = responseSuccess(read)
      ? (read.data ?? [])
      : withSaved(selectAccountSetting(getState()), changes);
    dispatch(updateAccountSettingAction(settings));
    dispatch(updateUserInfo({ birth_date, anniversary }));
    return true;
  };

  const save = () =>
    treatment &&
    void send(async () => {
      try {
        if (await load(() => store(settingsOf(treatment)))) onSaved();
      } catch {
        // The choices stay on the screen and can be saved again.
      }
    });

  return {
    treatment,
    change: (part: Partial<Treatment>) =>
      setTreatment((before) => before && { ...before, ...part }),
    isLoading,
    hasFailed,
    reload,
    save,
  };
}
