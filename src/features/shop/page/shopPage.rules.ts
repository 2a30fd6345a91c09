import { firstCategory } from '@/data/booking/courses';
import {
  checkTargetDate,
  formatDate,
  getCurrentTimeJP,
  incraseTime,
} from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { BODY_60_MINUTES, ChoosePerson } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { Id, Numeric } from '@/types/base';
import type { CustomiseCategory, SearchCondition } from '@/types/booking';
import type { Shop, ShopImage } from '@/types/shop';
import type { ParamsLoadHome } from '@/types/state';
import type {
  AvailableTherapistSummary,
  NominationChoice,
  NominationType,
} from '@/types/therapist';

const targetDate = (date: string) => ({ targetDateEN: date, targetDateJP: formatDate(date) });

/** What the page starts with: the home's search, moved on to now where it has passed. */
export function conditionOfHome(home: ParamsLoadHome): SearchCondition {
  const clamped = checkTargetDate(home.target_date, home.reservation_start_time);
  return {
    targetDate: targetDate(clamped.targetDate),
    coursesMinutes: { id: BODY_60_MINUTES, treatment_minutes: home.treatment_minutes },
    listTherapist: [],
    numberOfCustomers: home.number_of_customers,
    availableTime: clamped.avaiableTime,
    haveTherapist: ChoosePerson.THERAPIST_NOMINATION_NO,
  };
}

/** A page that was left open for days searches today. */
export function movedOn(condition: SearchCondition): SearchCondition {
  const { date, timeFomat } = getCurrentTimeJP();
  if (condition.targetDate.targetDateEN >= date) return condition;
  return { ...condition, targetDate: targetDate(date), availableTime: timeFomat };
}

/** A search that another screen has begun. */
export interface GivenSearch {
  treatment_minutes: Numeric;
  number_of_customers: Numeric;
  targetDate?: string;
  product_id?: Id;
  therapistType?: NominationType;
  /** Only for whoever nominates. Empty for a group, which names its therapists after the time. */
  nominations?: NominationChoice[];
  time?: string;
  /** Minutes from now, where no `time` was asked for. */
  timeUp?: number;
  /** Nothing was free: the page begins without the times that are taken. */
  isShowError?: boolean;
  dataTherapistOfShop?: AvailableTherapistSummary;
}

const joined = (ids: Id[] | string | undefined) => (Array.isArray(ids) ? ids.join(',') : ids) ?? '';

export function withGivenSearch(condition: SearchCondition, given: GivenSearch): SearchCondition {
  const { product_id, therapistType, dataTherapistOfShop: therapists } = given;
  // The time of day says nothing about another day.
  const isNow = !given.isShowError && (given.targetDate ?? '') <= getCurrentTimeJP().date;
  return {
    ...condition,
    coursesMinutes: {
      id: product_id || condition.coursesMinutes.id,
      treatment_minutes: given.treatment_minutes,
    },
    numberOfCustomers: given.number_of_customers,
    ...(given.targetDate && { targetDate: targetDate(given.targetDate) }),
    ...(therapistType && { listTherapist: [{ therapist_type: therapistType }] }),
    ...(given.nominations && {
      listTherapist: given.nominations,
      haveTherapist: ChoosePerson.THERAPIST_NOMINATION_YES,
    }),
    ...(isNow && { availableTime: incraseTime(given.timeUp ?? 0) }),
    ...(given.time && { availableTime: given.time }),
    ...(therapistType !== 'NONE' && {
      listMaleTherapistIds: joined(therapists?.therapist_male_ids),
      listFemaleTherapistIds: joined(therapists?.therapist_female_ids),
    }),
  };
}

export const bodyCategoryOf = (categories: Record<string, CustomiseCategory>): Id | null =>
  firstCategory(categories, 'is_body')?.category_id ?? null;

export const shownPhotos = (shop: Shop): ShopImage[] =>
  (shop.image_all ?? []).filter(({ status }) => sameId(status, 0));

/** "10:00~22:00 (最終受付21:30)"; some shops don't say when they take the last customers. */
export function hoursOf({ business_start_time: open, business_end_time: end, ...shop }: Shop) {
  const close = (end ?? '').split(':').slice(0, 2).join(':');
  const last = shop.last_reception_time;
  return t('ShopPage.hours', { open, close }) + (last ? t('ShopPage.lastReception', { last }) : '');
}
