import { bookingParams } from '@/data/util/bookingRoad';

/** What a chosen time hands to the confirmation: an hour at a shop that is free then. */
export const chosenTime = (persons = 1) =>
  bookingParams({
    shop: { id: 41, no: '1301', record: { shop_name: '新宿西口店', url_type: 1 } },
    date: '2027-01-07',
    persons,
    slot: { time: '15:00', treatment_minutes: 60, product_ids: '23101060' },
  });
