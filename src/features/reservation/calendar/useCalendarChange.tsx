import { useMemo, useState } from 'react';

import { getMenuNameById } from '@/data/api/menus';
import { getTimeForShopInfoObj } from '@/data/booking/courses';
import { inOne, nobodyNamed, nominationFields } from '@/data/booking/nomination';
import type { ProductIds } from '@/data/booking/reservationUpdate';
import { slotMinutes, type Slot } from '@/data/booking/slots';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { logEvent } from '@/data/util/analytics';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showError, showFullModal } from '@/data/util/popups';
import { bodyOf } from '@/data/util/response';
import { readCellTimes } from '@/features/calendar/week/cellTimes';
import { TimePopup } from '@/features/calendar/week/TimePopup';
import { useNominationMode } from '@/features/calendar/week/useNominationMode';
import { useShownWeek, useWeekGrid } from '@/features/calendar/week/useWeekGrid';
import type { WeekCell } from '@/features/calendar/week/week.rules';
import { productOf, productsAt, unknownCourses } from '@/features/menu/length.rules';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { AnalyticsName, OPTION_UPDATE_CALENDAR } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { Numeric, ShopId } from '@/types/base';
import type { ReservationShop } from '@/types/reservation';
import type { NominationChoice } from '@/types/therapist';

import type { Change } from '../change/change.rules';
import { openGroupNomination, readTherapists } from '../groupNomination';

export interface CalendarChangeParams {
  /** What the reservation was searched with, as it is shown. */
  paramReservation: {
    shop_id?: ShopId;
    target_date?: string;
    reservation_start_time?: string;
    treatment_minutes?: Numeric;
    number_of_customers?: Numeric;
    minutes_interval?: Numeric;
    therapist_name?: string;
  };
  dataModify: Change;
  dataDetail: ReservationShop;
  title: string;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    UpdateBookingCalendar: CalendarChangeParams;
    UpdateBookingCalendarHome: CalendarChangeParams;
    UpdateBookingCalendarHistory: CalendarChangeParams;
  }
}

const OPENING = '09:00';
const NOBODY: readonly NominationChoice[] = [];

type Persons = Change['reservations'];

const wishesOf = (person: Persons[0] | undefined): NominationChoice[] => {
  const { nomination_type: therapist_type = 'NONE', therapist_id, nomination_fee } = person ?? {};
  if (therapist_type === 'NONE') return [];
  const id = therapist_type === 'PERSONAL' ? therapist_id : null;
  return [{ therapist_type, therapist_id: id, nomination_fee }];
};

/** Each person's menu as the confirmation shows it; empty where it can't be read. */
const withMenus = (persons: Persons, products: ProductIds[], change: Change, minutes: number) =>
  Promise.all(
    persons.map(async (person, index) => {
      const answer = await bodyOf(
        getMenuNameById({
          shop_id: change.shop_id ?? '',
          reserved_from: 'APP',
          target_date: change.target_date,
          selected_product_ids: Object.values(products[index]).join(','),
          member_type: 'APP',
          treatment_minutes: minutes,
        }),
      );
      const { id, name, image, image_width, image_height } = answer?.data ?? {};
      return {
        ...person,
        product_ids: products[index],
        menu_id: id ?? '',
        menu_name: name ?? '',
        menu_image: image ?? '',
        image_width: image_width ?? '',
        image_height: image_height ?? '',
      };
    }),
  );

/** Changes a reservation on a week calendar; each change leads to a last look before it is sent. */
export function useCalendarChange(change: Change, params: Partial<CalendarChangeParams>) {
  const { paramReservation: shown = {}, dataDetail: shop = {} } = params;
  const { reservations: persons } = change;
  const [first] = persons;
  const minutes = Number(change.treatment_minutes);
  const isGroup = Number(change.max_pax) > 1;
  const { send } = useSendingLock();

  const [isNominated, setNominated] = useState(() =>
    persons.some(({ nomination_type = 'NONE' }) => nomination_type !== 'NONE'),
  );
  const [isPicking, setPicking] = useState(false);
  const wishes = useMemo(() => wishesOf(first), [first]);
  const nomination = (!isGroup && isNominated && wishes[0]) || nobodyNamed;

  const mode = useNominationMode();
  const shopId = change.shop_id;
  const lengths = useRead(shopId ? `${shopId} ${change.target_date}` : undefined, async () => ({
    courses: (await getTimeForShopInfoObj(shopId!, change.target_date)) || unknownCourses,
  }));
  const { courses = unknownCourses } = lengths.data ?? {};
  const product = productOf(courses, minutes) ?? '';
  const therapists = useRead(lengths.data && String(product), () =>
    readTherapists(change, product),
  );
  const list = therapists.data?.list.nomination_list ?? NOBODY;

  const week = useShownWeek(shown.target_date ?? change.target_date);
  const grid = useWeekGrid(week, {
    shopNo: shop.shop_id,
    nomination,
    minutes,
    persons: Number(shown.number_of_customers) || 1,
    minutesInterval: Number(shown.minutes_interval) || undefined,
  });

  const confirm = (changed: Partial<Change>) =>
    NavigationHelper.push('ConfirmUpdateBooking', {
      dataDetail: shop,
      dataUpdate: { ...change, ...changed } as Change,
    });

  /** The change itself stays as it came: going back, the next one starts from it again. */
  const goOn = (wanted: number, changed: Partial<Change> = {}) =>
    send(async () => {
      const course = productOf(courses, wanted);
      const plain = course && { [String(course)]: String(course) };
      const products = persons.map(({ reservation_products: booked = [] }) =>
        productsAt(booked, wanted, courses, plain || undefined),
      );
      const isOther = wanted !== minutes;
      if (isOther && products.includes(undefined)) {
        showError('', t('modifyBooking.noCourse', { value: wanted }));
        return;
      }
      const others = isOther
        ? await unlessLeft(
            withOverlay(() => withMenus(persons, products as ProductIds[], change, wanted)),
          )
        : persons;
      if (!others) return;
      const reservations = isNominated
        ? others
        : others.map((person) => ({ ...person, ...nominationFields(nobodyNamed) }));
      confirm({ ...changed, treatment_minutes: wanted, reservations });
    });

  const openTimes = (cell: WeekCell) =>
    send(async () => {
      logEvent(AnalyticsName.ShopDetailCalendar.calendarSelect);
      const choose = (slot: Slot) => {
        dismissPopup();
        const start = { target_date: cell.date, reservation_start_time: slot.time };
        void goOn(slotMinutes(slot, minutes), start);
      };
      try {
        const slots = await unlessLeft(
          withOverlay(() =>
            readCellTimes(cell, {
              shopId: shown.shop_id,
              shopNo: shop.shop_id,
              opening: shop.shop_business_start_time ?? OPENING,
              minutes,
              persons: shown.number_of_customers ?? 1,
              nomination,
              therapists: list,
            }),
          ),
        );
        if (!slots) return;
        showFullModal(
          <TimePopup
            date={cell.date}
            start={cell.time}
            slots={slots}
            onChoose={choose}
            closeEvent={OPTION_UPDATE_CALENDAR.Res_change_select_timeP_close}
          />,
          () => undefined,
        );
      } catch (failure) {
        tellFailure(failure);
      }
    });

  const nominate = async () => {
    setNominated(true);
    if (!lengths.data) return;
    // Their list may still be on its way. That it can't be read stands on the screen.
    const found =
      therapists.data ??
      (await unlessLeft(withOverlay(() => readTherapists(change, product))).catch(() => undefined));
    if (!found) return;
    if (!isGroup) {
      setPicking(!!found.list.nomination_list?.length);
      return;
    }
    const reservations = persons.map((person) => ({
      ...person,
      therapist_id_modify: person.therapist_id,
      therapist_type_modify: person.nomination_type,
      therapist_name_modify: person.nomination_name,
      nomination_fee_modify: person.nomination_fee,
    }));
    const basis = { product, therapists: found, shopNo: shop.shop_id };
    openGroupNomination({ ...change, reservations }, basis);
  };

  return {
    shop,
    shown,
    first,
    minutes,
    courses: lengths.data?.courses,
    week,
    grid,
    openTimes,
    changeLength: (wanted: number) =>
      goOn(wanted, wanted === minutes ? {} : { isModifyTreatment: true }),
    nominations: {
      isHidden: mode === 'hidden',
      isOn: isNominated,
      turnOn: () => void nominate(),
      turnOff: () => setNominated(false),
      hasFailed: therapists.status === 'error',
      reload: therapists.reload,
    },
    picker: {
      modalIsVisible: isPicking,
      setModalIsVisible: setPicking,
      listTherapist: list,
      therapistHistory: wishes,
      shopId,
      shopDetail: shop,
      callBackSelectTherapist: (choices: NominationChoice[]) => {
        setPicking(false);
        confirm({ reservations: [{ ...first, ...nominationFields(inOne(choices)) }] });
      },
    },
  };
}

export type CalendarChange = ReturnType<typeof useCalendarChange>;
