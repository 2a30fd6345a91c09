import { getState } from '@/data/access';
import { getTotalPriceBookingV2, type computeTotalPrices } from '@/data/api/prices';
import { queryText, reservationsQuery } from '@/data/api/query';
import { isTrue } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { formatNumberToMoney } from '@/data/util/format';
import { BrokenAnswer, recordOf } from '@/data/util/response';
import { COUPON } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import type { Answer, Flag, Id, Numeric } from '@/types/base';
import type { ReservationProduct } from '@/types/reservation';

import { getTotalCoupont } from './coupons';
import type { UpdateBody, UpdateEntry } from './reservationUpdate';

/** The whole number in a price as it travels between screens: "6,500 円", "6500" or 6500. */
const parsePriceText = (price: Numeric | null | undefined): number =>
  parseInt(String(price ?? '').replace(/[,円]/g, ''), 10) || 0;

type Coupons = Parameters<typeof getTotalCoupont>[0];

/** What is left to pay after the coupons that take money off. */
export const afterCoupons = (price: Numeric | null | undefined, coupons: Coupons): number =>
  Math.max(0, parsePriceText(price) - getTotalCoupont(coupons, COUPON.money));

/**
 * "6,000 円" after the coupons that take money off; some shops don't show their prices. Empty while
 * the price is not known.
 */
export function priceText(
  price: Numeric | null | undefined,
  coupons: Coupons,
  isHidden: unknown,
): string {
  if (isTrue(isHidden as string)) return `${t('txtHidePrice')} 円`;
  if (price === undefined || price === null) return '';
  return `${formatNumberToMoney(afterCoupons(price, coupons))} 円`;
}

/** An answer without a price doesn't say that there is nothing to pay. */
async function priceIn<Body extends object>(
  request: Promise<Answer<Body> | undefined>,
  pick: (body: Body) => Numeric | undefined,
): Promise<Numeric | undefined> {
  const body = await recordOf(request);
  const price = body && pick(body);
  if (body && isNaN(parseInt(String(price), 10))) throw new BrokenAnswer(body);
  return price;
}

/** The price before coupons. */
export const readBookingPrice = (question: string) =>
  priceIn(getTotalPriceBookingV2(question), ({ data }) => data);

/** What products cost that are still being chosen. */
export const readTotal = (request: ReturnType<typeof computeTotalPrices>) =>
  priceIn(request, ({ representative_total: total }) => total);

type AddOn = 'if_use_premium_mattress' | 'if_use_university_option';

/** One person's part of a booking, or of a change, whose lines tell what its products are. */
interface Booked extends Partial<Record<AddOn, unknown>> {
  product_ids?: Record<string, Id | undefined> | '';
  reservation_products?: readonly ReservationProduct[];
}

/** An add-on costs something by its product, or by its flag where the product is not there. */
export function costsByFlag(entry: Booked, addOn: AddOn) {
  const ids = Object.values(entry.product_ids ?? {}).map(String);
  const isProduct = entry.reservation_products?.some(
    (product) => isTrue(product[addOn]) && ids.includes(String(product.product_id)),
  );
  return isTrue(entry[addOn] as Flag) && !isProduct;
}

/** What the foot care for runners costs each who has it. */
export const FOR_RUNNERS = 380;

/** Where it is no product, no price that is asked for has it in it. */
export function runnersNote(reservations: readonly Booked[]): string | undefined {
  const runners = reservations.filter((one) => costsByFlag(one, 'if_use_university_option'));
  const value = runners.length * FOR_RUNNERS;
  return value > 0 ? t('completeBooking.uni_option_note', { value }) : undefined;
}

/** Asks what a reservation would cost after a change. */
export function changePriceQuestion(body: UpdateBody): string {
  const members_card_no = getMemberCardNo(getState().auth);
  const person = (entry: UpdateEntry, index: number) =>
    reservationsQuery(index, {
      members_card_no,
      if_use_premium_mattress: Number(costsByFlag(entry, 'if_use_premium_mattress')),
      nomination_type: entry.nomination_type as string,
      therapist_id: (entry.therapist_id as Id | null | undefined) ?? '',
      product_ids: Object.values(entry.product_ids).join(','),
      member_type: (entry.member_type as string | undefined) ?? '',
    });
  return `?${queryText([
    ['shop_id', body.shop_id as Id],
    ['target_date', body.target_date as string],
    ['reservation_start_time', body.reservation_start_time as string],
    ['treatment_minutes', body.treatment_minutes as Numeric],
    ['massage_foot', 0],
    ['number_of_customers', body.max_pax as Numeric],
    ['update_reservation', 1],
    ...body.reservations.flatMap(person),
  ])}`;
}
