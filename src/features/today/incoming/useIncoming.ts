import { useState } from 'react';

import { useAppSelector } from '@/data/store/hooks';
import { getListInComing } from '@/data/util/booking';
import { getCustomerID } from '@/data/util/customer';
import { useClock } from '@/data/util/useClock';
import { Constant } from '@/resources/constants';
import type { IncomingReservation } from '@/types/reservation';

const none: IncomingReservation[] = [];

/** The check-in reservations; while the home loads anew, those of the last load keep their place. */
function useStoredReservations(): IncomingReservation[] {
  const isLoading = useAppSelector(
    ({ stack }) => stack.dataHome.loading === Constant.LoadingType.Loading,
  );
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const stored = useAppSelector(({ stack }) => {
    const reservations = stack.dataHome.reservations;
    return (!Array.isArray(reservations) && reservations?.reservation_data) || none;
  });
  const [kept, setKept] = useState({ customer, list: stored });
  const isNew = kept.list !== stored || kept.customer !== customer;
  if (isNew && (!isLoading || kept.customer !== customer)) setKept({ customer, list: stored });
  return isLoading && kept.customer === customer ? kept.list : stored;
}

/** The next reservation that can still be attended, and where the visit stands. */
export function useIncoming() {
  const list = useStoredReservations();
  useClock();
  const first = list[0];
  const isCheckedIn = first?.reservation_status !== 'RESERVED';
  return {
    list,
    reservation: getListInComing(list, false, isCheckedIn)[0] as IncomingReservation | undefined,
    isCheckedIn,
    /** Some shops have no check-out of their own. */
    canCheckOut: isCheckedIn && first?.is_sco !== 0,
  };
}
