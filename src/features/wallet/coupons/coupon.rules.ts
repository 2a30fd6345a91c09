import { isTrue } from '@/data/util/compare';
import type { Benefit } from '@/features/confirm/coupons/CouponFace';
import { PATH_IMAGE } from '@/resources/constants/app';
import { COUPON } from '@/resources/constants/payments';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { Coupon } from '@/types/coupon';
import type { CouponShopGroup } from '@/types/shop';

export const pictureOf = ({ image }: Coupon): string =>
  image ? Environment.POS_IMAGE_HOST + PATH_IMAGE.COUPON + image : '';

export function benefitOf({ unit, value_coupon }: Coupon): Benefit | undefined {
  const amount = String(value_coupon ?? '')
    .split(' ')
    .join('');
  switch (parseInt(String(unit), 10)) {
    case COUPON.pointBonus:
      return ['', amount, t('Coupon.points')];
    case COUPON.money:
      return ['', amount, t('Coupon.yenOff')];
    case COUPON.pointTime:
      return [t('Coupon.points'), amount, t('Coupon.times')];
    default:
      return undefined;
  }
}

/** Notices tell the value only in its parts. */
export const valueText = (coupon: Coupon): string =>
  String(coupon.value || benefitOf(coupon)?.join('') || '');

export interface Cover {
  label: string;
  badge?: string;
  isAnnounced?: boolean;
}

const withDate = (date: string | undefined, words: string) => (date ? date + words : undefined);

/** Why a coupon can't be used now; the last one lies on top. */
export function coversOf(coupon: Coupon): Cover[] {
  const { is_apply, apply_text, is_expired, expiration_date, already_used, used_date } = coupon;
  const covers: Cover[] = [];
  // Older coupons don't say whether they are handed out yet.
  if (is_apply != null && !isTrue(is_apply)) {
    covers.push({ label: t('TopScreen.coupon_delivery'), badge: apply_text, isAnnounced: true });
  }
  if (isTrue(is_expired)) {
    covers.push({
      label: t('Coupon.expired'),
      badge: withDate(expiration_date, t('Coupon.expired')),
    });
  } else if (isTrue(already_used)) {
    covers.push({ label: t('Coupon.used'), badge: withDate(used_date, t('Coupon.used')) });
  }
  return covers;
}

/** The server's reason. Its first line break is meant for another width. */
export function refusalOf(answer: unknown): string {
  const [first] = Array.isArray(answer) ? (answer as ({ message?: string } | null)[]) : [];
  return first ? first.message?.replace('\n', '') || t('AddCoupon.notAdded') : '';
}

/** Prefectures without a place on the map. */
const NOWHERE = [10000, 20000];

export const shownGroups = (groups: readonly CouponShopGroup[]): CouponShopGroup[] =>
  groups.filter(({ pref_id }) => !!Number(pref_id) && !NOWHERE.includes(Number(pref_id)));
