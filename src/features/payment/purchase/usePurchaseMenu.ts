import { useCallback, useEffect, useState } from 'react';

import { checkBuyItem, checkChargePoint } from '@/data/api/payments';
import { useLoading } from '@/data/requests/useLoading';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { bodyOf, responseSuccess } from '@/data/util/response';
import { inTime } from '@/data/util/timing';
import { useVisit } from '@/data/util/useClock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { Id } from '@/types/base';

import { countGiftCards } from './countGiftCards';
import type { PurchaseKind } from './kinds';
import { openPurchases, openTickets } from './purchase';
import { useModalMessage } from './useModalMessage';

/** Nothing else in the menu waits for whether points can be charged. */
const PATIENCE = 3000;

interface Options {
  /** Named by the screen before, when that knew the customer. */
  customerId?: Id;
  /** The menu stands in the home's tab. */
  disableNavbar: boolean;
}

/** What can be bought now, and the ways on; guests are led to the login instead. */
export function usePurchaseMenu({ customerId, disableNavbar }: Options) {
  const signedIn = useAppSelector(({ auth }) => getCustomerID(auth));
  const hasCustomer = !!customerId || !!signedIn;
  const [charging, setCharging] = useState<'allowed' | 'not now' | 'failed'>();
  const { isLoading, load } = useLoading();
  const { send } = useSendingLock();
  const message = useModalMessage();
  const visit = useVisit();

  const readCharging = useCallback(() => {
    const read = async () => {
      const answer = await bodyOf(checkChargePoint());
      if (answer) setCharging(isTrue(answer.data?.is_allow) ? 'allowed' : 'not now');
      else setCharging((before) => before ?? 'failed');
    };
    return load(() => inTime(read(), PATIENCE));
  }, [load]);
  useEffect(() => {
    if (!visit) return;
    void readCharging();
    // Nothing in the menu waits for it.
    if (signedIn) void countGiftCards();
  }, [readCharging, signedIn, visit]);

  const forCustomers = (open: () => unknown) => () =>
    hasCustomer ? open() : NavigationHelper.navigate('LoginScreen');

  const chooseAmount = async ({ itemType, source }: PurchaseKind) => {
    try {
      const answer = await unlessLeft(load(() => checkBuyItem(itemType, '')));
      if (!answer) return;
      if (!responseSuccess(answer)) throw answer;
    } catch (failure) {
      message.tellFailure(failure);
      return;
    }
    NavigationHelper.navigate('SelectMoneyPointAndGiftCardScreen', { source, disableNavbar });
  };

  return {
    canCharge: charging === 'allowed',
    /** Whether points can be charged is not known. */
    readAgain: charging === 'failed' ? readCharging : undefined,
    isLoading,
    message: message.props,
    openPackages: forCustomers(() =>
      NavigationHelper.navigate('ComboTicketComponent', { disableNavbar }),
    ),
    buy: (kind: PurchaseKind) => forCustomers(() => send(() => chooseAmount(kind))),
    openPurchases: forCustomers(openPurchases),
    openTickets: forCustomers(openTickets),
  };
}
