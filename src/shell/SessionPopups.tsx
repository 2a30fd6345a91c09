import { useEffect, useRef, useSyncExternalStore } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { sleep } from '@/data/util/timing';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import { LoadingType } from '@/resources/constants/app';
import { endTurns } from '@/ui/popup/turns';

import {
  countMessagesAsTold,
  forgetWhatWasTold,
  newMessages,
  newOffers,
  tellAll,
  type Pass,
} from './sessionSteps';

/** The screen has to stand there first. */
const FIRST_AFTER = 100;

const subscribe = (onChange: () => void) => navigationRef.addListener('state', onChange);
/** Campaigns know these screens by other names. */
const otherNames: Record<string, string> = {
  NotificationScreen: 'CouponCampaignInformationTab',
  SearchShopsTabScreen: 'SearchScreen',
};
const currentPlace = () => {
  const route = NavigationHelper.getCurrentRouteName() ?? 'ReserveTab';
  return otherNames[route] ?? route;
};

/**
 * What a signed-in customer is told once the home has loaded, and when there is news: one thing after
 * the other, never over another popup, and no more of it once they go somewhere.
 */
export function SessionPopups() {
  const place = useSyncExternalStore(subscribe, currentPlace);
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  // They are there once the home has read all that is the customer's own.
  const offers = useAppSelector(
    ({ stack }) => stack.waitingCancel && newOffers(stack.waitingCancel),
  );
  const messages = useAppSelector(({ chat }) => newMessages(chat.chatList).join());
  const isLoaded = useAppSelector(
    ({ stack, chat }) =>
      stack.statusMaintainHighload === LoadingType.Done &&
      chat.completeCallApiChat === LoadingType.Done,
  );

  const underWay = useRef<Pass>(undefined);
  /** Something has come since the last walk began. */
  const hasNews = useRef(false);

  useEffect(
    () => () => {
      underWay.current = undefined;
      endTurns();
    },
    [customer, place],
  );
  useEffect(() => forgetWhatWasTold, [customer]);

  useEffect(() => {
    if (place === 'ChatListScreen') countMessagesAsTold();
    const isReading = offers === undefined;
    // Somebody comes for the offers: nothing else is told before.
    if (isReading) underWay.current = undefined;
    if (!customer || isReading || !isLoaded) return;
    hasNews.current = true;
    if (underWay.current) return;
    const pass: Pass = { place, isCurrent: () => underWay.current === pass };
    underWay.current = pass;
    const tellNews = async () => {
      try {
        while (hasNews.current && pass.isCurrent()) {
          hasNews.current = false;
          await sleep(FIRST_AFTER);
          if (pass.isCurrent()) await tellAll(pass);
        }
      } finally {
        if (pass.isCurrent()) underWay.current = undefined;
      }
    };
    // What can't be told now is told another time.
    tellNews().catch(() => undefined);
  }, [customer, isLoaded, messages, offers, place]);
  return null;
}
