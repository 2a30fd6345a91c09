import { verifyReservationTime } from '@/data/api/booking';
import { getState } from '@/data/store/access';
import { selectAccountSetting } from '@/data/store/selectors';
import { unlessLeft } from '@/navigation/unlessLeft';
import { now } from '@/platform/clock';
import { ACCOUNT_SETTING } from '@/resources/constants/account';
import { TIME_RESERVATION_CHECK_IN } from '@/resources/constants/booking';
import type { VerifiedTime } from '@/types/booking';
import type { ChosenTime } from '@/types/bookingRoad';
import type { IncomingReservation } from '@/types/reservation';

import { sameId } from './compare';
import { failureOf, tellFailure } from './failure';
import { payloadOf } from './response';
import { onPressShopDetail } from './shops';

/**
 * Asks the server whether a chosen time can still be booked. Gives the condition to go on with, or
 * false after a refusal, which is told here while the shop's page opens again.
 */
export async function validateReservation({
  shop: { id = '', no = '', record },
  date,
  persons,
  slot,
}: ChosenTime): Promise<VerifiedTime | false> {
  try {
    const request = verifyReservationTime(
      persons,
      slot?.treatment_minutes ?? '',
      slot?.product_ids,
      slot?.therapist_id ?? null,
      slot?.time ?? '',
      id,
      slot?.nomination_type ?? 'NONE',
      date,
      no,
    );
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
      });
    }
    tellFailure(failure);
    return false;
  }
}

/** Whether the customer likes to talk during the treatment, as the request words it. */
export function getVoiceStatusInAccountSetting(): string {
  const setting = selectAccountSetting(getState()).findLast((entry) =>
    sameId(entry?.AccountSetting?.setting_id, ACCOUNT_SETTING.VOICE),
  )?.AccountSetting;
  if (sameId(setting?.setting_value, 1)) return 'LEAST';
  if (sameId(setting?.setting_value, 2)) return 'ASK_STRENGTH_WHENEVER_BODY_PART_IS_CHANGED';
  return 'DOES_NOT_MATTER';
}

/** Reads "YYYY-MM-DD HH:mm:ss" by its parts, since engines differ on the blank. */
export function readDateTime(text = ''): number {
  const [year, month, ...rest] = (text.match(/\d+/g) ?? []).map(Number);
  return new Date(year, month - 1, ...rest).getTime();
}

/**
 * The live reservations around now: those that can check in, or without `isWindowed` all that have
 * not begun long ago.
 */
export function getListInComing(
  reservations: IncomingReservation[] | null = [],
  isWindowed = true,
  isAll = false,
): IncomingReservation[] {
  const all = Array.isArray(reservations) ? reservations : [];
  if (isAll) return all;
  const { DEFAULT_BEFORE_MINUTES, DEFAULT_AFTER_MINUTES } = TIME_RESERVATION_CHECK_IN;
  const earliest = isWindowed ? -DEFAULT_BEFORE_MINUTES : -Infinity;
  const time = now().getTime();
  return all.filter((reservation) => {
    if (reservation?.reservation_status !== 'RESERVED') return false;
    const minutes = Math.trunc((time - readDateTime(reservation.start_datetime)) / 60000);
    return minutes >= earliest && minutes <= DEFAULT_AFTER_MINUTES;
  });
}
