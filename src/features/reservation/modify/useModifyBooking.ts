import { useState } from 'react';

import { inOne } from '@/data/booking/nomination';
import type { ProductIds, UpdateBody } from '@/data/booking/reservationUpdate';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { readCourses } from '@/features/confirm/booking/loads';
import type { OptionsReport } from '@/features/menu/options/useTrialOptions';
import type { Id } from '@/types/base';
import type { SearchCondition } from '@/types/booking';

import { modifiedReservation } from '../modifiedReservation';
import { edited, isChanged, isOver, isPhoneWrong, type Edits } from './condition.rules';
import { mattressQuestion, readMattress, readMenus } from './loads';
import { useTreatment } from './useTreatment';

export interface ModifyBookingParams {
  reservationsID: { id?: Id };
  productIdPremiumMattress: Id | null;
  /** The conditions that were searched with here; without them those of the reservation hold. */
  searchDetail: SearchCondition;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ModifyBooking: ModifyBookingParams;
  }
}

/** A reservation that is being changed: what is known of it, and what the customer enters. */
export function useModifyBooking(params: Partial<ModifyBookingParams>) {
  const treatment = useTreatment(params.reservationsID?.id, params.searchDetail);
  const { detail, reservation, condition, chosen } = treatment;
  const [edits, setEdits] = useState<Edits>({});
  const [options, setOptions] = useState<OptionsReport>();
  /** Menus have screens of their own; without those, options and mattress are chosen here. */
  const hasMenus = useAppSelector((state) => isTrue(selectHighload(state).flag_show_menu_shop));

  const shopId = reservation?.first.mst_shop_id;
  const date = condition?.targetDate.targetDateEN;
  const minutes = condition?.coursesMinutes.treatment_minutes;
  const courses = useRead(shopId && date ? `${shopId} ${date}` : undefined, () =>
    readCourses({ shopId: shopId!, date: date! }),
  );
  const menus = useRead(reservation && String(minutes), () => readMenus(reservation!, minutes!));

  const question =
    reservation && condition && !hasMenus
      ? mattressQuestion(reservation, condition, params.productIdPremiumMattress)
      : undefined;
  const mattress = useRead(question, () => readMattress(question!));

  const values = reservation && edited(reservation, edits);
  const hasWrongPhone = !!reservation && !!values && isPhoneWrong(reservation, values);

  // Only by its courses can a shop's options be told, and not every shop has a list of them.
  const hasOptions = !hasMenus && courses.data?.bodyCourses.length !== 0;
  // Without the courses the whole menu would give way to another length, or else the options.
  const hasUnknownMenu =
    !!reservation &&
    (Number(minutes) !== reservation.minutes || !!options?.isChanged) &&
    !(hasOptions ? options?.isKnown : courses.data);

  const canSend = () => {
    if (!reservation || !condition || hasWrongPhone || isOver(condition)) return false;
    if (hasUnknownMenu || treatment.isUndecided) return false;
    if (!hasMenus && options?.isChanged) return true;
    return !!chosen && isChanged(reservation, condition, edits);
  };

  /** The whole change; newly chosen coupons take the place of those that are booked. */
  const changeWith = (coupons = edits.coupons): UpdateBody | undefined => {
    if (!detail || !condition || !values) return undefined;
    const { products = {}, isMattressShown = true, mattressDefault } = options ?? {};
    const wanted = {
      date: condition.targetDate.targetDateEN,
      time: condition.availableTime,
      minutes,
      persons: condition.numberOfCustomers,
      nomination: inOne(condition.listTherapist),
      comment: values.comment,
      phoneNo: edits.phoneNo,
      withMattress: isMattressShown ? edits.withMattress : undefined,
      coupons,
    };
    return modifiedReservation(detail, wanted, {
      slotProduct: chosen?.product_ids,
      searchedMinutes: treatment.searchedMinutes,
      menus: menus.data?.menu_common,
      bodyCourses: courses.data?.bodyCourses,
      options: hasOptions
        ? {
            products: products as ProductIds,
            losesMenu: options?.losesMenu,
            withMattress: isMattressShown ? undefined : !!mattressDefault,
          }
        : undefined,
    });
  };

  return {
    treatment,
    hasMenus,
    values,
    edit: (part: Edits) => setEdits((before) => ({ ...before, ...part })),
    options,
    setOptions,
    courses,
    /** Only an answer can say that the mattress can't be had. */
    hasNoMattress: mattress.status === 'ready' && !isTrue(mattress.data?.premium_mattress),
    /** They also say whether the shop takes coupons. */
    menus,
    canAddCoupons: !treatment.isUndecided && isTrue(menus.data?.display_button_add_coupon),
    hasWrongPhone,
    hasUnknownMenu,
    canSend: canSend(),
    changeWith,
    isLoading: [treatment, treatment.times, courses, menus, mattress].some(
      ({ status }) => status === 'loading',
    ),
  };
}

export type ModifiedBooking = ReturnType<typeof useModifyBooking>;
