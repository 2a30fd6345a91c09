import { useEffect, useMemo, useSyncExternalStore } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';

import { callsForOffers } from './freedTimes';
import {
  countMessagesAsTold,
  forgetWhatWasTold,
  newsAt,
  newsOf,
  questionsAt,
} from './sessionSteps';
import { endVisit, startVisit, tellAll } from './visit';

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
  const calls = callsForOffers.useValue();
  /** Another one with each load of the home. */
  const search = useAppSelector(({ stack }) => stack.dataHome.search);
  const isLoaded = !!customer && sameId(search?.customer_id, customer);
  const news = useAppSelector(newsOf);

  const visit = useMemo(() => startVisit(place, customer, calls), [calls, customer, place]);
  useEffect(() => () => endVisit(visit), [visit]);
  useEffect(() => forgetWhatWasTold, [customer]);

  useEffect(() => {
    if (isLoaded) tellAll(visit, questionsAt);
  }, [isLoaded, search, visit]);

  useEffect(() => {
    if (visit.place === 'ChatListScreen') countMessagesAsTold();
    if (isLoaded && news !== undefined) tellAll(visit, newsAt);
  }, [isLoaded, news, visit]);
  return null;
}
