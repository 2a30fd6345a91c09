import { confirmBooking } from '@/data/api/booking';
import { getFutureReservation, getFutureReservations } from '@/data/api/reservations';
import { customerId } from '@/data/api/signedIn';
import { readDateTime } from '@/data/booking/incoming';
import { showLostBooking } from '@/data/booking/lostBooking';
import { sendOnce } from '@/data/requests/sendOnce';
import { sameId } from '@/data/util/compare';
import { CHOSEN, forgetDraft, GUEST } from '@/data/util/drafts';
import { BrokenAnswer, certainListOf, responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { BookingRequest } from '@/types/bookingRequest';

import { guestReservations } from '../guest/guestReservations';
import type { BookingBody } from './body.rules';

interface Made {
  id: Id;
}

async function send(body: BookingBody): Promise<Made | undefined> {
  const answer = await confirmBooking(body);
  if (!answer) return undefined;
  if (!responseSuccess(answer)) throw answer;
  const reservation = answer.data.reservations?.[0];
  if (!reservation?.id) throw new BrokenAnswer(answer.data);
  return reservation;
}

/** A guest's reservations are found by the contact that was given with them, and only by their ids. */
async function readGuestReservations({ phone_no, birth_date }: BookingBody['reservations'][0]) {
  const found = await guestReservations(
    certainListOf(getFutureReservations(phone_no ?? '', '', birth_date ?? '')),
  );
  return found?.map(({ reservation_id, detail }) => ({
    reservation_id,
    start_datetime: detail?.reservations?.[0]?.treatment_start_datetime,
    image: { shop_no: detail?.shop?.[0]?.shop_id },
  }));
}

/** Ids of what the customer has already; nothing when that can't be read. */
export async function readBooked(): Promise<string[] | undefined> {
  const booked = await certainListOf(getFutureReservation()).catch(() => undefined);
  return booked?.map(({ reservation_id }) => String(reservation_id));
}

/** The name of what a customer writes to the shop before booking there that day. The time may still change. */
export const messageFor = ({ customer_id, shop_no, target_date }: BookingRequest): string =>
  `message ${customer_id} ${shop_no} ${target_date}`;

/**
 * Books, at most once: gives the reservation, also when the answer to the booking was lost, and nothing where
 * such an earlier one is shown in its place. `before` is what had been booked already; the customer may have
 * another reservation at that time.
 */
export async function makeBooking(
  body: BookingBody,
  before?: readonly string[],
): Promise<Made | null | undefined> {
  const { shop_no, target_date, reservation_start_time } = body;
  const start = `${target_date} ${reservation_start_time}`;
  const find = async () => {
    const all = await (customerId()
      ? certainListOf(getFutureReservation())
      : readGuestReservations(body.reservations[0]));
    if (!all) return undefined;
    const made = all.find(
      ({ reservation_id, start_datetime, image }) =>
        sameId(image?.shop_no, shop_no) &&
        readDateTime(start_datetime) === readDateTime(start) &&
        !before?.includes(String(reservation_id)),
    );
    return made?.reservation_id ? { id: made.reservation_id } : null;
  };
  const name = `booking ${shop_no} ${start}`;
  if (await showLostBooking(name)) return undefined;
  const made = await sendOnce(name, {
    send: () => send(body),
    find,
    // Whose reservations were not known before can't tell an earlier one from this.
    findRefused: before && find,
    texts: { undone: t('ConfirmBooking.notBooked'), unknown: t('ConfirmBooking.maybeBooked') },
  });
  if (made) [messageFor(body), GUEST, CHOSEN].forEach(forgetDraft);
  return made;
}
