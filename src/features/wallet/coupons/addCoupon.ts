import { getState } from '@/data/access';
import { getCoupons, insertQRCoupon } from '@/data/api/coupons';
import { isCancelled } from '@/data/api/request';
import { sameId } from '@/data/util/compare';
import { listOf, responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { CouponListEntry } from '@/types/coupon';

import { refusalOf } from './coupon.rules';

type Outcome = { isAdded: true; name?: string } | { isAdded: false; reason: string };

const find = (coupons: CouponListEntry[] | undefined, code: string) =>
  coupons?.find(({ Coupon }) => sameId(Coupon?.id, code))?.Coupon;

async function send(customer: Id, code: string, password: string): Promise<Outcome | undefined> {
  try {
    const answer = await insertQRCoupon(customer, code, password);
    if (!answer) return undefined;
    if (!responseSuccess(answer)) throw answer;
    const { status_code, data } = answer.data;
    if (Number(status_code) !== 200) return { isAdded: false, reason: refusalOf(data) };
    return { isAdded: true, name: Array.isArray(data) ? undefined : data?.reward_name };
  } catch (failure) {
    return isCancelled(failure) ? undefined : { isAdded: false, reason: t('AddCoupon.notAdded') };
  }
}

/**
 * Adds a coupon to the account; gives nothing when nothing was asked. When the answer is lost, the
 * phone may ask again by itself and is then told that the coupon is there: so a coupon that has come
 * meanwhile counts as added.
 */
export async function addCoupon(
  customer: Id,
  code: string,
  password: string,
): Promise<Outcome | undefined> {
  const { coupons, top_flag_high_load } = getState().stack.dataHome;
  const outcome = await send(customer, code, password);
  if (!outcome || outcome.isAdded || !coupons || find(coupons, code)) return outcome;
  const added = find(await listOf(getCoupons(top_flag_high_load)).catch(() => undefined), code);
  return added ? { isAdded: true, name: added.name } : outcome;
}
