import { useEffect } from 'react';

import { dispatch, getState } from '@/data/access';
import { getChatShopReservation } from '@/data/api/chat';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getChatListAction, getShopReservationAction } from '@/data/store/actions/chat';
import { getAllDataForHomeScreen } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { isArray } from '@/data/util/lists';
import { withOverlay } from '@/data/util/overlay';
import { showAlert } from '@/data/util/popups';
import { fieldsOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { Constant } from '@/resources/constants';
import { t } from '@/resources/translator';
import type { ChatState } from '@/types/state';

const { Done, Refreshing } = Constant.LoadingType;

export function useChatList() {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const { chatList, refreshing, hasFailed, timeInterval } = useAppSelector(({ chat }) => chat);
  // Only the home's load tells whether there are chats at all.
  const isHomeLoaded = useAppSelector(({ stack }) => stack.statusMaintainHighload === Done);
  const visit = useVisit();

  const reload = () =>
    dispatch(
      timeInterval === undefined
        ? getAllDataForHomeScreen({ loading: Refreshing })
        : getChatListAction(),
    );
  useEffect(() => {
    if (customer && visit > 0) dispatch(getChatListAction());
  }, [customer, timeInterval, visit]);

  const { send } = useSendingLock();
  const startNew = () =>
    send(async () => {
      if (hasShops() || (await readShops())) NavigationHelper.navigate('ChatListShop');
    });

  return {
    isSignedIn: !!customer,
    channels: chatList,
    status: statusOf(refreshing !== Done || (!timeInterval && !isHomeLoaded), chatList, hasFailed),
    reload,
    startNew,
  };
}

function statusOf(isLoading: boolean, channels: ChatState['chatList'], hasFailed: boolean) {
  if (channels.length > 0) return 'ready' as const;
  if (isLoading) return 'loading' as const;
  return hasFailed ? ('error' as const) : ('empty' as const);
}

function hasShops() {
  const { reservations, orders } = getState().chat.shopReservation;
  return isArray(reservations) || isArray(orders);
}

/** Asked again before the customer is told that there is no booking: one may be new, or the list not read. */
async function readShops(): Promise<boolean> {
  try {
    const shops = await unlessLeft(withOverlay(() => fieldsOf(getChatShopReservation())));
    if (!shops) return false;
    dispatch(getShopReservationAction(shops));
    if (hasShops()) return true;
    const message = t('chatScreen.notcontactStore');
    showAlert({ message, dismissFromBackground: false, showNoticeIcon: true });
  } catch (failure) {
    tellFailure(failure);
  }
  return false;
}
