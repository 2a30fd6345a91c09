import dayjs from 'dayjs';

import { getSortDayJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { isFavourite } from '@/data/util/favouriteTherapists';
import { readStart } from '@/features/reservation/detail/reservation.rules';
import { LikeType } from '@/resources/constants/shops';
import type { Order, OrderDetail, TherapistNomination } from '@/types/reservation';
import type { FavouriteChange } from '@/types/therapist';

/** "1" good, "2" bad, "0" none. */
export type Rate = (typeof LikeType)[keyof typeof LikeType];
export type Verdict = Exclude<Rate, '0'>;

export function rateOf({ Review }: Order): Rate {
  const rate = String(Review?.rate);
  return rate === LikeType.LIKE || rate === LikeType.DISLIKE ? rate : LikeType.NEVERLIKE;
}

/** Nothing changes a review once it is posted. */
export const isPosted = ({ Review }: Order): boolean => sameId(Review?.status, 1);

/** The same verdict again takes it back. */
export const toggledRate = (order: Order, verdict: Verdict): Rate =>
  rateOf(order) === verdict ? LikeType.NEVERLIKE : verdict;

export const ratingOf = (order: Order, rate: Rate = rateOf(order)) => ({
  order_id: order.id,
  order_detail_id: order.OrderDetails?.[0]?.id,
  rate,
});
export type Rating = ReturnType<typeof ratingOf>;

/** The lines of the visit with one for each therapist. */
export const therapistLines = ({ OrderDetails }: Order): OrderDetail[] => {
  const lines = OrderDetails ?? [];
  const idOf = (line: OrderDetail) => line.TherapistNomination?.mst_therapist_id;
  return lines.filter(
    (line, index) => lines.findIndex((one) => sameId(idOf(one), idOf(line))) === index,
  );
};

/** As the server is told that a therapist of the visit becomes a favourite, or is one no more. */
export const favouriteChange = (
  { mst_shop_id }: Order,
  { mst_therapist_id, is_favorite }: TherapistNomination,
): FavouriteChange => ({
  status: isFavourite(is_favorite) ? 0 : 1,
  therapist_id: mst_therapist_id ?? '',
  mst_shop_id: mst_shop_id ?? 0,
});

/** For all therapists of the visit who are no favourites yet. */
export const favouritesToAdd = (order: Order): FavouriteChange[] =>
  therapistLines(order)
    .flatMap(({ TherapistNomination: one }) => (one?.mst_therapist_id ? [one] : []))
    .map((one) => favouriteChange(order, one))
    .filter(({ status }) => status === 1);

export function withFavourite(order: Order, change: FavouriteChange): Order {
  const isMeant = ({ TherapistNomination: one }: OrderDetail) =>
    !!one && sameId(one.mst_therapist_id, change.therapist_id);
  if (!sameId(order.mst_shop_id ?? 0, change.mst_shop_id)) return order;
  if (!order.OrderDetails?.some(isMeant)) return order;
  return {
    ...order,
    OrderDetails: order.OrderDetails.map((line) =>
      isMeant(line)
        ? {
            ...line,
            TherapistNomination: { ...line.TherapistNomination, is_favorite: change.status },
          }
        : line,
    ),
  };
}

/** "3月05日(木) 25:30": the hours after midnight belong to the day before. */
export function visitText(start: string | undefined, dateForm = 'M月DD日'): string {
  const { date, time } = readStart(start);
  return date && `${dayjs(date).format(dateForm)}(${getSortDayJP(date)}) ${time}`;
}
