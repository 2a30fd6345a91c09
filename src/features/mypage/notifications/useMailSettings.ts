import { useEffect, useState } from 'react';

import { AddUpdateSettings, getAccountSetting, updateUserSetting } from '@/data/api/account';
import { dispatch, getState } from '@/data/store/access';
import { getUserInfoAction, setSateOptionSuggest, updateUserInfo } from '@/data/store/actions/auth';
import { getCustomerID } from '@/data/util/customer';
import { tellFailure } from '@/data/util/failure';
import { listOf, responseSuccess } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useRead } from '@/data/util/useRead';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { SettingChange } from '@/types/customer';
import type { UserInfo } from '@/types/state';

import { isOn, mailSettingsOf } from './mailSettings';

/** A flag of the customer's record; without an answer, as during maintenance, it stays. */
async function saveFlag(page: string, flag: UserInfo) {
  const customer = getCustomerID(getState().auth);
  const answer = await updateUserSetting({ page, ...flag });
  if (!responseSuccess(answer) || getCustomerID(getState().auth) !== customer) return;
  dispatch(updateUserInfo(flag));
  dispatch(getUserInfoAction());
}

/** Sends all at once. The screen has closed by then, so one alert tells of what went wrong. */
function sendAll(push: boolean, mail: boolean, settings: SettingChange[] | undefined) {
  const flag = (isWanted: boolean) => (isWanted ? '1' : '0');
  Promise.all([
    saveFlag('change_push', { push_noti: flag(push) }),
    settings && AddUpdateSettings(settings),
    saveFlag('change_mailflg', { mailflg: flag(mail) }),
  ]).catch((failure: unknown) => tellFailure(failure));
}

export function useMailSettings() {
  const [{ userInfo, settingSuggest }] = useState(() => getState().auth);
  const [push, setPush] = useState(isOn(userInfo?.push_noti));
  const [mail, setMail] = useState(isOn(userInfo?.mailflg));
  const { data, status, isRefreshing, reload } = useRead('settings', () =>
    listOf(getAccountSetting(getCustomerID(getState().auth))),
  );

  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  return {
    push,
    setPush,
    mail,
    setMail,
    isLoading: status === 'loading',
    isRefreshing,
    refresh: () => {
      void reload();
      dispatch(getUserInfoAction());
    },
    save: () => {
      // What could not be read is not written over.
      sendAll(push, mail, data && mailSettingsOf(data));
      dispatch(setSateOptionSuggest(settingSuggest));
      NavigationHelper.goBack();
    },
  };
}
