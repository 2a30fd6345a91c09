import { useMemo, useState } from 'react';

import { readCoupons } from '@/data/booking/changeCoupons';
import type { CouponList } from '@/data/booking/coupons';
import { tellFailure } from '@/data/requests/failure';

import { ChangeCoupons } from '../ChangeCoupons';
import type { Reservation } from '../detail/reservation.rules';
import { changeOf } from './change.rules';
import { changeCoupons } from './changes';

interface Props {
  reservation: Reservation;
  /** As it was read for the choice of what to change. */
  list: CouponList;
  onClose: () => void;
}

/** From the reservation's coupons to the last look at the change. */
export function CouponChange({ reservation, list, onClose }: Props) {
  const [fresh, setFresh] = useState(list);
  const change = useMemo(() => changeOf(reservation), [reservation]);
  const refresh = async () => {
    try {
      setFresh((await readCoupons(change)) ?? fresh);
    } catch (failure) {
      tellFailure(failure);
    }
  };
  return (
    <ChangeCoupons
      change={change}
      list={fresh}
      items={reservation.first.reward_items}
      onChoose={(items) => changeCoupons(reservation, items)}
      onRefresh={refresh}
      onClose={onClose}
    />
  );
}
