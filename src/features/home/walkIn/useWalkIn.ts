import { useEffect, useEffectEvent } from 'react';

import { getState } from '@/data/access';
import { getTherapistOfShop } from '@/data/api/therapists';
import { getFirstReservationTimeOfShop } from '@/data/api/times';
import {
  bookingParams,
  continueBooking,
  dataBooking,
  searchConditionOf,
} from '@/data/booking/bookingParams';
import { useLoading } from '@/data/requests/useLoading';
import { useRead } from '@/data/requests/useRead';
import { bookedShop, listedShop } from '@/data/shops/bookedShop';
import { onPressShopDetail } from '@/data/shops/openShop';
import { useShopFacts } from '@/data/shops/useShopFacts';
import { getCurrentTimeJP, incraseTime } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { listOf, payloadOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { setSeveralTimes } from '@/features/calendar/waiting/offerWaiting';
import { waitingSetting } from '@/features/calendar/waiting/records';
import { readShop, resultOf } from '@/features/today/earliest/earliest.rules';
import { useEarliestTime } from '@/features/today/earliest/useEarliestTime';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import type { FirstReservationTime } from '@/types/booking';

import type { NearShop } from './useNearShops';
import { walkInTime, type WalkInConditions } from './walkIn.rules';

/** A cancel waiting needs to know the hours. */
const facts = ['business_start_time', 'business_end_time'] as const;

/** What is free today at the shop where the customer stands. */
export function useWalkIn(near: NearShop, conditions: WalkInConditions) {
  const { shop, status, reload } = useShopFacts(bookedShop(listedShop(near)), facts);
  const { id } = shop;
  // Without its id nothing can be asked about the shop.
  const hasFailed = !id && status === 'error';
  const { date } = getCurrentTimeJP();
  const visit = useVisit();
  const { isLoading, load } = useLoading();

  const { first, result, findTime } = useEarliestTime(conditions.change, () =>
    listOf(
      getFirstReservationTimeOfShop({
        shopId: id,
        date: getCurrentTimeJP().date,
        discountStartDate: shop.shop_discount_start_date ?? '',
        discountEndDate: shop.shop_discount_end_date ?? '',
        startTime: incraseTime(conditions.delay),
        treatmentMinutes: conditions.treatmentMinutes,
        persons: conditions.numberOfCustomers,
        nominationType: conditions.nomination,
      }),
    ),
  );
  const update = () => load<unknown>(hasFailed ? reload : findTime);
  const renew = useEffectEvent(update);
  useEffect(() => {
    if (visit && id) void renew();
  }, [date, id, visit]);

  const { data: therapists } = useRead(id ? `${id} ${date}` : undefined, () =>
    payloadOf(getTherapistOfShop(id, date)),
  );

  const wait = (found: FirstReservationTime) => {
    const chosen = walkInTime(readShop(shop), conditions, found);
    const waiting = {
      shop: { id, no: shop.shop_no, record: shop },
      request: dataBooking(chosen),
      fromToTabBookingShopNear: true,
    };
    return setSeveralTimes({
      shopId: id,
      setting: (existing) =>
        waitingSetting({ ...waiting, existing }, searchConditionOf(chosen).searchConditonObj),
    });
  };

  return {
    first,
    result: hasFailed ? resultOf(undefined, conditions.change, true) : result,
    therapists,
    isLoading,
    isOnline: isTrue(first?.is_online),
    update,
    goOn: () => {
      if (!first) return undefined;
      if (!first.time) return wait(first);
      return continueBooking(
        bookingParams(walkInTime(readShop(shop), conditions, first), {
          loginAction: KEY_LOGIN_ACTION.SHOP_DETAIL_CONFIRM,
          applyToSCIin15minutes: true,
        }),
      );
    },
    openShop: () =>
      onPressShopDetail({
        shop_no: shop.shop_no,
        customer_id: getCustomerID(getState().auth),
        params: {
          params: {
            targetDate: date,
            treatment_minutes: conditions.treatmentMinutes,
            number_of_customers: conditions.numberOfCustomers,
            therapistType: conditions.nomination,
            timeUp: conditions.delay,
            shop_id: id,
            dataTherapistOfShop: therapists,
          },
        },
      }),
  };
}
