import dayjs from 'dayjs';

import { bookingParams } from '@/data/booking/bookingParams';
import { hasPassed, padded } from '@/data/util/businessTime';
import type { CancelWaitingOffer } from '@/types/booking';

/** It is too late to come at the time that has become free. */
export const isOver = ({ target_date = '', reservation_start_time }: CancelWaitingOffer) =>
  hasPassed(target_date, padded(reservation_start_time));

/** The booking that an offer stands for; what it leaves out is an hour for one, by anybody. */
export const offeredBooking = (offer: CancelWaitingOffer) => {
  const { shop_detail: shop, shop_id, shop_name, therapist_id } = offer;
  return bookingParams({
    shop: {
      id: shop?.id ?? shop_id,
      no: shop?.shop_no ?? shop?.shop_id,
      record: { shop_name, ...shop },
    },
    date: dayjs(offer.target_date).format('YYYY-MM-DD'),
    persons: offer.number_of_customers ?? 1,
    nominations: [
      {
        therapist_type: offer.nomination_type ?? 'NONE',
        therapist_id,
        therapist_name: offer.therapist_name || offer.nomination_type_name,
        nomination_fee: offer.nomination_fee ?? 0,
      },
    ],
    slot: {
      time: offer.reservation_start_time,
      treatment_minutes: offer.treatment_minutes ?? 60,
      product_ids: offer.product_ids,
    },
  });
};
