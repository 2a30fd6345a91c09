import {
  getAllPopupSurvey,
  getPopupMarathon,
  updatePopupReader,
  getSettingBingo,
} from '@/data/api/campaign';
import {
  checkPopupReview,
  getListOrderReview,
  updateStatusShowPopup,
} from '@/data/api/reservations';
import { responseSuccess } from '@/data/util/response';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { inTime } from '@/data/util/timing';
import { PATH_IMAGE } from '@/resources/constants/app';
import { Environment } from '@/resources/environment';
import type { Flag, Id } from '@/types/base';
import type { Marathon } from '@/types/content';
import type { Order } from '@/types/reservation';

// What the start-of-session popups show. A read that fails only means fewer popups.

export async function getAllPopupFromCsm() {
  try {
    return (await getAllPopupSurvey())?.data;
  } catch {
    return undefined;
  }
}

/** The campaign runs on the reserve tab only. */
export async function getDetailMarathon(screen: string): Promise<Marathon | undefined> {
  if (screen !== 'ReserveTab') return undefined;
  try {
    return (await getPopupMarathon())?.data;
  } catch {
    return undefined;
  }
}

/** The card of the customer's visits. One that ends at this moment counts before the server has it. */
export function marathonPicture({ molecular, denominator }: Marathon): string | undefined {
  if (!Number(molecular)) return undefined;
  const visits = Number(denominator) + (RuntimeFlags.isBackFromCheckInToTop ? 1 : 0);
  const file = `marathon_${Number(molecular)}_${visits}.jpg`;
  return Environment.API_IMAGE_HOST + PATH_IMAGE.POPUP + file;
}

/** The newest visit that waits for a review. */
export async function getOrderReview(): Promise<Order | undefined | null> {
  try {
    return (await getListOrderReview())?.data?.orders?.[0];
  } catch {
    return null;
  }
}

export async function checkShowPopupReview(orderId: Id | undefined): Promise<Flag> {
  if (!orderId) return false;
  try {
    return (await checkPopupReview(orderId))?.data?.data;
  } catch {
    return false;
  }
}

export async function updateStatusPopupReview(shown: {
  order_id?: Id;
  order_detail_id?: Id;
}): Promise<true | undefined> {
  try {
    await updateStatusShowPopup(shown);
    return true;
  } catch {
    return undefined;
  }
}

export function maskPopupIsRead(popupId: Id, customerId: Id): void {
  updatePopupReader({ popup_id: popupId, customer_id: customerId }).catch(() => undefined);
}

/** Whether a booking takes part in the bingo; every booking carries it, but none waits long for it. */
export async function getApprovedBingo(): Promise<Flag> {
  try {
    const answer = await inTime(getSettingBingo(), 10_000);
    return (responseSuccess(answer) && answer?.data?.data?.is_approved) || 0;
  } catch {
    return 0;
  }
}
