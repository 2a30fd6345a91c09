import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';

import { showPopupCouponInvalid } from '@/data/booking/bookingPopups';
import { mappingTypeIdService } from '@/data/booking/courses';
import { accountFields, changeReservation } from '@/data/booking/reservationUpdate';
import { tellChanged } from '@/data/booking/treatmentChange';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { selectCoursesMinutesId } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ReservationEntry } from '@/types/reservation';

import { minutesOf, packagesFor, withPackage, type MenuPackage } from './packages.rules';

type Dialog =
  | { is: 'question'; person: ReservationEntry; menu: MenuPackage }
  | { is: 'settings'; person: ReservationEntry }
  | { is: 'changed' };

const idOf = ({ reservation_id }: ReservationEntry) => String(reservation_id);

/** From this length of the body course on the foot care for runners goes with it. */
const HOUR = 60;

/** The menus of a reservation's persons, and what the customer does with them. */
export function useMenuContent(
  { reservations, first }: Reservation,
  { menus: offered, load, refresh }: LoadedReservation,
) {
  const partByCategory = mappingTypeIdService(useAppSelector(selectCoursesMinutesId));
  const { send } = useSendingLock();
  const [dialog, setDialog] = useState<Dialog>();
  /** Put together by the customer since the reservation was read. */
  const [own, setOwn] = useState<Record<string, MenuPackage>>({});
  /** A switch stands where it was put until the server has answered. */
  const [turned, setTurned] = useState<{ id: string; isOn: boolean }>();

  useFocusEffect(
    useCallback(
      () => () => {
        setDialog(undefined);
        setOwn({});
      },
      [setDialog, setOwn],
    ),
  );

  const persons = reservations.map((person, index) => {
    const id = idOf(person);
    const menus = packagesFor(person, offered[index] ?? [], partByCategory, own[id]);
    const selected = menus.find((menu) => menu.selected);
    return {
      person,
      menus,
      isLong: !!selected && minutesOf(selected, 'body') >= HOUR,
      hasUniversityOption:
        turned?.id === id ? turned.isOn : isTrue(person.if_use_university_option),
    };
  });

  /** The others of a group keep what is theirs. */
  const sendMenuUpdate = (
    { reservation_id }: ReservationEntry,
    changes: (person: ReservationEntry) => object,
  ) =>
    load(async () => {
      try {
        const updated = await changeReservation(first.reservation_id ?? '', {
          person: (person) => ({
            ...accountFields(person),
            nomination_name: `${person.therapist_name ?? ''} (${Number(person.nomination_fee) || 0}円)`,
            ...(sameId(person.reservation_id, reservation_id) && changes(person)),
          }),
        });
        const reward_items = updated?.droppedCoupons;
        if (reward_items) showPopupCouponInvalid([{ reward_items }]);
        // The next change starts from the names and prices of what is booked now.
        if (updated) void refresh();
        return updated;
      } catch (failure) {
        tellFailure(failure);
        return undefined;
      }
    });

  return {
    persons,
    dialog,
    ask: (person: ReservationEntry, menu: MenuPackage) =>
      setDialog({ is: 'question', person, menu }),
    openSettings: (person: ReservationEntry) => setDialog({ is: 'settings', person }),
    closeDialog: () => setDialog(undefined),
    keepOwn: (person: ReservationEntry, menu: MenuPackage) => {
      setOwn((before) => ({ ...before, [idOf(person)]: menu }));
      void refresh();
    },

    changeMenu: (person: ReservationEntry, menu: MenuPackage) =>
      send(async () => {
        const isHere = NavigationHelper.stay();
        const updated = await sendMenuUpdate(person, (one) => withPackage(one, menu));
        if (!updated || updated.droppedCoupons) return;
        if (isHere()) setDialog({ is: 'changed' });
        else tellChanged();
      }),

    turnUniversityOption: (person: ReservationEntry, isOn: boolean) =>
      send(async () => {
        setTurned({ id: idOf(person), isOn });
        await sendMenuUpdate(person, () => ({ if_use_university_option: Number(isOn) }));
        setTurned(undefined);
      }),
  };
}
