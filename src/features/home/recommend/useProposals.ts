import { useEffect, useEffectEvent, useMemo, useState } from 'react';

import { getFutureReservation } from '@/data/api/reservations';
import { getSuggestPastShop } from '@/data/api/shops';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload, selectIsAnswered } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { isArray } from '@/data/util/lists';
import { atOnce } from '@/data/util/patience';
import { bodyOf, responseSuccess } from '@/data/util/response';
import { useClock, useVisit } from '@/data/util/useClock';
import { useNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import type { Numeric } from '@/types/base';

import { useHomeLoads } from '../top/useHomeLoads';
import {
  chooseShops,
  stillFree,
  type Proposal,
  type Search,
  type SuggestedShop,
} from './recommend.rules';

const { Loading } = Constant.LoadingType;
const none: SuggestedShop[] = [];

interface Shown {
  /** What the proposals were chosen from. */
  nearby?: SuggestedShop[];
  visited?: SuggestedShop[];
  limit?: Numeric;
  proposals: Proposal[];
  search?: Search;
}

/** The shops proposed for the search, and whether they may still be booked as they stand. */
export function useProposals() {
  const flags = useAppSelector(selectHighload);
  const loading = useAppSelector(({ stack }) => stack.dataHome.loading);
  const nearby = useAppSelector(({ stack }) => stack.dataHome.available_shops?.shops) ?? none;
  const online = useAppSelector(({ stack }) => stack.paramsLoadHome.isConnect);
  const { target_date = '', number_of_customers = 1 } = useAppSelector(
    ({ stack }) => stack.paramsLoadHome,
  );
  const hasReservation = useFutureReservation();
  const visited = useVisitedShops();
  const [shown, setShown] = useState<Shown>({ proposals: [] });
  const limit = flags.setting_limit_distance_shop_suggestion ?? 0;

  // While the home loads, the old proposals keep their place.
  const isAnswered = useAppSelector(selectIsAnswered);
  const isSettled = loading !== Loading && isAnswered && visited !== undefined;
  const isNew = shown.nearby !== nearby || shown.visited !== visited || shown.limit !== limit;
  if (isSettled && isNew) {
    setShown({
      nearby,
      visited,
      limit,
      proposals: nearby.length > 0 ? chooseShops(nearby, visited, limit) : [],
      search: { target_date, number_of_customers },
    });
  }

  useClock();
  const { proposals, search } = shown;
  const isVisible = isTrue(flags.flag_show_shop_suggestion) && !hasReservation && online;
  return {
    proposals: isVisible && search ? stillFree(proposals, search.target_date) : [],
    search,
    /** The first ones are on their way. */
    isExpected: !search && !hasReservation && online,
    isCurrent: isSettled,
  };
}

/** Nobody is asked to book who has just booked. */
function useFutureReservation(): boolean {
  const visit = useVisit();
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const begin = useNewest();
  const [found, setFound] = useState<{ customer?: unknown; has: boolean }>({ has: false });
  useEffect(() => {
    if (!visit || !customer) return;
    const isNewest = begin();
    getFutureReservation().then(
      (answer) => {
        if (isNewest() && responseSuccess(answer))
          setFound({ customer, has: isArray(answer.data) });
      },
      () => undefined,
    );
  }, [begin, customer, visit]);
  return found.has && found.customer === customer;
}

/** Proposals from earlier visits, read with each load of the home; undefined while on their way. */
function useVisitedShops(): SuggestedShop[] | undefined {
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const members_card_no = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const { target_date, treatment_minutes, number_of_customers, latitude, longitude } =
    useAppSelector(({ stack }) => stack.paramsLoadHome);
  const query = useMemo(
    () =>
      customer_id && latitude && longitude
        ? {
            target_date,
            treatment_minutes,
            number_of_customers,
            customer_id,
            members_card_no,
            latitude,
            longitude,
          }
        : undefined,
    [
      customer_id,
      latitude,
      longitude,
      members_card_no,
      number_of_customers,
      target_date,
      treatment_minutes,
    ],
  );
  const begin = useNewest();
  const [answered, setAnswered] = useState<{ query?: object; shops: SuggestedShop[] }>({
    shops: none,
  });
  const ask = useEffectEvent(() => {
    if (!query) return;
    const isNewest = begin();
    void atOnce(bodyOf(getSuggestPastShop(query))).then((body) => {
      if (!isNewest()) return;
      const shops = body && ((body.data ?? none) as SuggestedShop[]);
      // Without an answer those of the same search stay.
      setAnswered((before) => ({
        query,
        shops: shops ?? (before.query === query ? before.shops : none),
      }));
    });
  });
  const loads = useHomeLoads();
  // A load that begins while another runs isn't counted, but it has a search of its own.
  useEffect(() => {
    if (loads > 0 && query) ask();
  }, [loads, query]);
  if (!query) return none;
  return answered.query === query ? answered.shops : undefined;
}
