import { dispatch, getState } from '@/data/access';
import { readIncoming } from '@/data/api/incoming';
import { getShopMstId } from '@/data/api/shops';
import { openReserveTab } from '@/data/destinations';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { askFirst, showAlert, showError } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import type { Run } from '@/data/util/useCodeScan';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';
import type { CheckInReservations } from '@/types/reservation';

import { arrivalAt, type Arrival } from './shopCode.rules';

/** Where the outside pages go when they are done. */
export const isLeft = ({ url }: { url: string }): boolean => url.includes('/disconnect');

/** Back from an outside page, which may have checked the customer in, to where the home tells of it. */
export function returnHome(): void {
  openReserveTab();
  dispatch(getReservationIncomingAction());
}

const tellExpired = () => showError(t('ExperienceTab.title_dialog'), t('ExperienceTab.expired'));

/**
 * What the server knows of a scanned shop. Codes hang in shops for years: one that it doesn't know any
 * more is told apart from a failure.
 */
export async function lookUp<T, P>(
  request: Promise<T | undefined>,
  pick: (answer: T) => P | undefined,
): Promise<P | undefined> {
  try {
    const answer = await unlessLeft(request);
    if (!answer) return undefined;
    const found = pick(answer);
    if (!found) tellExpired();
    return found;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') tellExpired();
    else tellFailure(failure);
    return undefined;
  }
}

export const findCheckInId = (shopNo: string, level?: Id): Promise<ShopId | undefined> =>
  lookUp(recordOf(getShopMstId(shopNo, level)), ({ PosMstShop }) => PosMstShop?.id);

/**
 * Worked out at the scan: the time for a check-in comes and goes while the scanner is open. Whose
 * reservations aren't known yet waits for them, and would else book a second time.
 */
export function arrive(shopNo: string, run: Run, onArrival: (arrival: Arrival) => void): void {
  const goOn = (known: CheckInReservations | undefined) =>
    known && onArrival(arrivalAt(shopNo, known.reservation_data));
  const { reservations, reservationsChanged } = getState().stack.dataHome;
  if (reservations && !reservationsChanged) {
    goOn(reservations);
    return;
  }
  let read: CheckInReservations | undefined;
  void run(async () => {
    read = await unlessLeft(readIncoming()).catch((failure) => void tellFailure(failure));
  }).then(() => goOn(read));
}

/** Tells why there is no check-in here and now, and goes on if the customer wants to. */
export function explain(
  { kind, reservation }: Exclude<Arrival, { kind: 'none' | 'open' }>,
  goOnElsewhere: string,
  onGoOn: () => unknown,
): void {
  const no = t('ExperienceTab.back');
  if (kind === 'elsewhere') {
    const title = t('ExperienceTab.otherShop');
    const message = t('ExperienceTab.reservedAt', { shop: reservation.shop_name ?? '' });
    askFirst({ title, message, no, yes: goOnElsewhere }, onGoOn);
    return;
  }
  const message = t(kind === 'early' ? 'TopScreen.you_can_check_in' : 'ExperienceTab.late');
  askFirst({ title: t('AppName'), message, no, yes: t('ExperienceTab.bookNew') }, onGoOn);
}

export function tellUnavailable(): void {
  showAlert({
    title: t('ExperienceTab.unavailable'),
    message: '',
    dismissFromBackground: false,
    buttons: [t('ExperienceTab.back')],
  });
}
