import type { BookingParams } from '@/types/bookingRequest';

/**
 * What a chosen time hands to the confirmation: an hour at a shop that is free then. Written out, since
 * the roads in the browser book with it too.
 */
export function chosenTime(persons = 1) {
  const day = '2027-01-07';
  const person = { nomination_type: 'NONE' as const, product_ids: { 23101: '23101060' } };
  return {
    dataDetail: {
      id: 41,
      shop_no: '1301',
      shop_id: '1301',
      shop_name: '新宿西口店',
      url_type: 1,
    },
    searchCondition: {
      searchConditonObj: {
        targetDate: { targetDateEN: day },
        coursesMinutes: { treatment_minutes: 60 },
        listTherapist: [],
        numberOfCustomers: persons,
      },
      reservableTimeItem: { time: '15:00', treatment_minutes: 60, nomination_type: 'NONE' },
    },
    dataApiConfirmBooking: {
      shop_id: 41,
      shop_no: '1301',
      target_date: day,
      reservation_start_time: '15:00',
      treatment_minutes: 60,
      max_pax: persons,
      reservations: Array.from({ length: persons }, () => person),
    },
  } satisfies BookingParams;
}
