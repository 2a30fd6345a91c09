import { useEffect } from 'react';

import { registerDeviceID } from '@/data/api/account';
import { Fcm } from '@/data/session/fcm';
import { getPopupLogin } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { getBadgeNotificationAndChat } from '@/data/util/badges';
import { getAccessToken } from '@/data/util/customer';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { addForegroundListener } from '@/platform/appState';

/** Ties this phone to its customer: push messages, and the number on the app's icon. */
export function useDevice() {
  const dispatch = useAppDispatch();
  const auth = useAppSelector((state) => state.auth);
  const customerId = auth.userInfo?.customer_id;
  const accessToken = getAccessToken(auth);
  const pushToken = useAppSelector((state) => state.search.tokenFCM);
  const chats = useAppSelector((state) => state.chat.chatList);
  const notices = useAppSelector((state) => state.stack.notificationData);

  // What guests can read has no mark that says whether they have.
  useEffect(() => {
    if (customerId) getBadgeNotificationAndChat(chats, notices);
    else Fcm.setBadgeCount(0);
  }, [chats, customerId, notices]);

  useEffect(() => {
    Fcm.registerToken();
    const stop = addForegroundListener(() => void Fcm.catchUp());
    return () => {
      stop();
      Fcm.unRegisterToken();
    };
  }, []);

  useEffect(() => {
    if (!customerId) dispatch(getPopupLogin());
  }, [customerId, dispatch]);

  // The push token may arrive after the customer has been restored.
  useEffect(() => {
    if (!customerId || !pushToken || !RuntimeFlags.isRegisterDeviceId) return;
    RuntimeFlags.isRegisterDeviceId = false;
    registerDeviceID(customerId, accessToken).catch(() => undefined);
  }, [accessToken, customerId, pushToken]);
}
