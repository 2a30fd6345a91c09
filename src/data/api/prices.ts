import { BODY_60_MINUTES } from '@/resources/constants/booking';
import type { Id, Numeric, Payload, ShopId } from '@/types/base';
import type { DefaultPrice } from '@/types/booking';

import { joined, query, reservationsQuery, shopAndDate } from './query';
import { get } from './request';
import { storedCardNo } from './signedIn';
import type { TimesQuestion } from './times';

export const getDefaultPrice = (shopId: ShopId, date: string, startTime: string) =>
  get<DefaultPrice[]>(
    query('/api/v2/reservations/total_price.json', [
      ...shopAndDate(shopId, date),
      ...reservationsQuery(0, {
        product_ids: [BODY_60_MINUTES],
        members_card_no: storedCardNo(),
        nomination_type: 'NONE',
      }),
      ['reservation_start_time', startTime],
    ]),
  );

const TOTAL_PRICES = '/api/v2/reservations/compute_total_prices.json';

interface TotalPrice {
  representative_total?: Numeric;
}

export const getTotalPrices = ({
  shopId,
  date,
  startTime,
  productIds,
  treatmentMinutes,
  nominationType,
  therapistId,
  mattress,
  reservationId,
  cardNo,
}: Omit<TimesQuestion, 'persons'> & {
  shopId: ShopId;
  startTime: string;
  productIds: Id[];
  mattress: 0 | 1;
  reservationId: Id | undefined;
  cardNo: Id | undefined;
}) =>
  get<TotalPrice>(
    query(TOTAL_PRICES, [
      ...reservationsQuery(0, {
        nomination_type: nominationType,
        therapist_id: joined(therapistId),
      }),
      ...shopAndDate(shopId, date),
      ...reservationsQuery(0, { if_use_premium_mattress: mattress, members_card_no: cardNo }),
      ['reservation_start_time', startTime],
      ['reservation_id', reservationId],
      ['treatment_minutes', treatmentMinutes],
      ...reservationsQuery(0, { product_ids: productIds }),
    ]),
  );

/** Takes the query from "?" on. */
export const computeTotalPrices = (conditions: string) =>
  get<TotalPrice>(TOTAL_PRICES + conditions);

/** Takes the query from "?" on; gives the price as it is shown. */
export const getTotalPriceBookingV2 = (conditions: string) =>
  get<Payload<Numeric>>(`/api/v2/reservations/get_total_price_booking${conditions}`);
