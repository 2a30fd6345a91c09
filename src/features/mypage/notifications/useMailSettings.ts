import { useEffect, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { AddUpdateSettings, getAccountSetting, updateUserSetting } from '@/data/api/account';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getUserInfoAction, setSateOptionSuggest, updateUserInfo } from '@/data/store/actions/auth';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { listOf, successOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { SettingChange } from '@/types/customer';

import { isOn, mailSettingsOf } from './mailSettings';

/**
 * A flag of the customer's record. It changes there at once, since the screen may be opened again before
 * the answer is there, and back unless the server takes it.
 */
async function saveFlag(page: string, name: 'push_noti' | 'mailflg', isWanted: boolean) {
  const { customer_id, [name]: before } = getState().auth.userInfo ?? {};
  const flag = isWanted ? '1' : '0';
  dispatch(updateUserInfo({ [name]: flag }));
  let isSaved = false;
  try {
    isSaved = !!(await successOf(updateUserSetting({ page, [name]: flag })));
  } finally {
    const isHere = sameId(customer_id, getCustomerID(getState().auth));
    if (!isSaved && isHere) dispatch(updateUserInfo({ [name]: before }));
  }
}

/** Sends all at once. The screen has closed by then, so one alert tells of what went wrong. */
async function sendAll(push: boolean, mail: boolean, settings: SettingChange[] | undefined) {
  const changes = [
    saveFlag('change_push', 'push_noti', push),
    settings && successOf(AddUpdateSettings(settings)),
    saveFlag('change_mailflg', 'mailflg', mail),
  ];
  Promise.all(changes).catch((failure: unknown) => tellFailure(failure));
  // Not after each: the record would still hold the other one as it was.
  await Promise.allSettled(changes);
  dispatch(getUserInfoAction());
}

export function useMailSettings() {
  const [{ userInfo, settingSuggest }] = useState(() => getState().auth);
  const [push, setPush] = useState(isOn(userInfo?.push_noti));
  const [mail, setMail] = useState(isOn(userInfo?.mailflg));
  const { data, status, isRefreshing, reload } = useRead('settings', () =>
    listOf(getAccountSetting(getCustomerID(getState().auth))),
  );

  const { send } = useSendingLock();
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
      void send(() => sendAll(push, mail, data && mailSettingsOf(data)));
      dispatch(setSateOptionSuggest(settingSuggest));
      NavigationHelper.goBack();
    },
  };
}
