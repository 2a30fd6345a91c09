import { useMemo } from 'react';

import { getMenuOfShop } from '@/data/api/therapists';
import { useAppSelector } from '@/data/store/hooks';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { payloadOf } from '@/data/util/response';
import { useRead } from '@/data/util/useRead';
import type { ShopMenu } from '@/types/booking';

import { orderOf, personOf, type MenuScreenParams } from '../order';

/** The shop's menus for the time that was chosen, with the customer's previous order. */
export function useShopMenu(params: Partial<MenuScreenParams>) {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));
  const order = orderOf(params);
  const person = personOf(params);
  const isChange = !!params.dataModify;

  const query = useMemo(() => {
    const { shop_id, treatment_minutes, target_date, reservation_start_time } = order;
    if (!shop_id || !treatment_minutes || !target_date || !reservation_start_time) return undefined;
    const pairs = {
      shop_id,
      treatment_minutes,
      target_date,
      // The others of a group are known by their cards only.
      customer_id: isChange && person > 0 ? '' : customer,
      member_card_no: isChange ? (order.reservations?.[person]?.members_card_no ?? '') : cardNo,
      reservation_start_time,
    };
    return Object.entries(pairs)
      .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
      .join('&');
  }, [order, person, isChange, customer, cardNo]);

  return useRead(query, () => payloadOf<ShopMenu>(getMenuOfShop(query ?? '')));
}
