import { verifyReservationTime } from '@/data/api/times';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { onPressShopDetail } from '@/data/shops/openShop';
import { payloadOf } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { VerifiedTime } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRequest';

import { bookingParams, searchOf } from './bookingParams';

/**
 * Asks the server whether a chosen time can still be booked. Gives the condition to go on with, or
 * false after a refusal, which is told here while the shop's page opens to go on with the search.
 */
export async function validateReservation(chosen: ChosenTime): Promise<VerifiedTime | false> {
  const { shop, date, persons, slot } = chosen;
  const { id = '', no = '', record } = shop;
  try {
    const request = verifyReservationTime({
      shopId: id,
      shopNo: no,
      date,
      startTime: slot?.time ?? '',
      treatmentMinutes: slot?.treatment_minutes ?? '',
      productIds: slot?.product_ids,
      persons,
      nominationType: slot?.nomination_type ?? 'NONE',
      therapistId: slot?.therapist_id ?? null,
    });
    const verified = await unlessLeft(payloadOf(request));
    // Nothing was asked during maintenance or after the session has ended.
    return verified ?? false;
  } catch (failure) {
    const { kind } = failureOf(failure);
    // Without a connection the shop's page couldn't be loaded either.
    if (kind === 'refused' || kind === 'broken') {
      void onPressShopDetail({
        shop_no: no,
        url_type: record?.url_type,
        url_for_booking_online_sp: record?.url_for_booking_online_sp,
        params: { paramsCallBack: searchOf(bookingParams(chosen)) },
      });
    }
    tellFailure(failure);
    return false;
  }
}
