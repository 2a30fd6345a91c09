import { getShopMstId } from '@/data/api/shops';
import { dispatch, getState } from '@/data/store/access';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { openHome } from '@/data/util/destinations';
import { failureOf, tellFailure } from '@/data/util/failure';
import { askFirst, showAlert, showError } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { Id, ShopId } from '@/types/base';

import { arrivalAt, type Arrival } from './shopCode.rules';

/** Where the outside pages go when they are done. */
export const isLeft = ({ url }: { url: string }): boolean => url.includes('/disconnect');

/** Back from an outside page, which may have checked the customer in. */
export function returnHome(): void {
  openHome();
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

/** Worked out at the scan: the time for a check-in comes and goes while the scanner is open. */
export function arrivalNow(shopNo: string): Arrival {
  const { reservations } = getState().stack.dataHome;
  return arrivalAt(shopNo, Array.isArray(reservations) ? [] : reservations?.reservation_data);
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
  showAlert(t('ExperienceTab.unavailable'), '', undefined, false, t('ExperienceTab.back'));
}
