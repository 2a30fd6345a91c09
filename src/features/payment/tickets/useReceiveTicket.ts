import { useEffect, useEffectEvent } from 'react';

import { checkServiceTicket, getExpireUrlServiceTicket } from '@/data/api/payments';
import { openCoupons, openLogin } from '@/data/destinations';
import { failureOf } from '@/data/requests/failure';
import { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { addReceiveServiceTicket } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { selectIsServed } from '@/data/store/selectors';
import { BrokenAnswer, listOf, successOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { Id } from '@/types/base';
import { useWindows } from '@/ui/useWindows';
import { useWindow } from '@/ui/windows';

import { noticeOf, wrongPassword, type TicketNotice } from './receive.rules';
import { useArrival } from './useArrival';

const settled = { show_pass_first: false, open_login: false, show_popup: false };

/** Takes the ticket of a link, once somebody is signed in who knows its password. */
export function useReceiveTicket(customer: Id) {
  const dispatch = useAppDispatch();
  const gift = useAppSelector(({ stack }) => stack.receiverServiceTicket);
  const isServed = useAppSelector(selectIsServed);
  const { shown, showNext, close } = useWindows<'password' | 'received' | TicketNotice>();
  const begin = useNewest();
  const { load, isLoading } = useLoading();
  // What the home has to tell waits for the ticket.
  useWindow(isLoading);
  const { send, isSending } = useSendingLock();
  const { history_id = '', open_login, show_popup } = gift;
  const arrival = useArrival(history_id);

  const tell = async (failure: unknown, isNewest: () => boolean, isArrival = false) => {
    const known = failureOf(failure);
    if (known.kind === 'cancelled') return close();
    const hasCome = await arrival.hasCome();
    if (isNewest()) showNext(hasCome ? 'received' : noticeOf(known, isArrival));
  };

  const check = (isArrival: boolean) =>
    load(async () => {
      const isNewest = begin();
      close();
      try {
        const link = await listOf(getExpireUrlServiceTicket(history_id));
        if (!link || !isNewest()) return;
        if (link.length === 0) throw new BrokenAnswer(link);
        showNext(isArrival ? 'password' : wrongPassword);
      } catch (failure) {
        if (!isNewest()) return;
        // What the server has refused is over; after a lost connection the link can be tried again.
        if (failureOf(failure).reason) {
          dispatch(addReceiveServiceTicket({ ...settled, history_id: '' }));
        }
        await tell(failure, isNewest, isArrival);
      }
    });

  useEffect(() => {
    if (!history_id || !open_login || customer) return;
    dispatch(addReceiveServiceTicket({ ...gift, open_login: false }));
    openLogin(KEY_LOGIN_ACTION.TOP_MY_PAGE);
  }, [customer, dispatch, gift, history_id, open_login]);

  const arrive = useEffectEvent(() => {
    dispatch(addReceiveServiceTicket({ ...settled, history_id }));
    void check(true);
  });
  useEffect(() => {
    if (show_popup && history_id && customer && isServed) arrive();
  }, [customer, history_id, isServed, show_popup]);

  const receive = (password: string) =>
    send(async () => {
      const isNewest = begin();
      await arrival.prepare();
      try {
        const answer = await successOf(
          checkServiceTicket({ received_customer: customer, histories_id: history_id, password }),
        );
        arrival.settle();
        if (!isNewest()) return;
        if (answer) showNext('received');
        else close();
      } catch (failure) {
        if (!isNewest()) return;
        // The third wrong password ends the link, which then says so itself.
        if (failureOf(failure).reason === 'WRONG_PASSWORD') await check(false);
        else await tell(failure, isNewest);
      }
    });

  return {
    shown,
    isSending,
    close: () => close(),
    receive,
    openCoupons: () => close(openCoupons),
    goOn: ({ then }: TicketNotice) => {
      if (then === 'password') showNext('password');
      else if (then === 'coupons') close(openCoupons);
      else if (then === 'check') void check(true);
      else close();
    },
  };
}
