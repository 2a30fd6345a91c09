import { useState } from 'react';

import { getTotalPrices } from '@/data/api/prices';
import { showPopupCouponInvalid } from '@/data/booking/bookingPopups';
import { readTotal, runnersNote } from '@/data/booking/bookingPrice';
import { getTotalTreatmentMinute, mappingTypeIdService } from '@/data/booking/courses';
import {
  changeReservation,
  conversationWish,
  productsById,
} from '@/data/booking/reservationUpdate';
import { tellChanged } from '@/data/booking/treatmentChange';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { selectCoursesMinutes, selectCoursesMinutesId } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { useNewest } from '@/data/util/useNewest';
import type { Reservation } from '@/features/reservation/detail/reservation.rules';
import type { LoadedReservation } from '@/features/reservation/detail/useReservation';
import { t } from '@/resources/translator';
import type { ReservationEntry } from '@/types/reservation';

import { chosenProducts, distributedPackage, isWhole, type Distribution } from './minutes.rules';
import { isOption, withPackage, type MenuPackage } from './packages.rules';

export interface ChangePackageProps {
  loaded: LoadedReservation;
  reservation: Reservation;
  /** Whose minutes are distributed. */
  person: ReservationEntry;
  onSaved: (menu: MenuPackage) => unknown;
  onClose: () => void;
}

/** What the booked options cost on top; the mattress is in the price that the server gives. */
const priceOfOptions = ({ reservation_products = [] }: ReservationEntry) =>
  reservation_products
    .filter((product) => isOption(product) && !isTrue(product.if_use_premium_mattress))
    .reduce((sum, product) => sum + (Number(product.sales_price) || 0), 0);

export function useChangePackage({ reservation, person, onSaved, onClose }: ChangePackageProps) {
  const categories = useAppSelector(selectCoursesMinutes);
  const idsByPart = useAppSelector(selectCoursesMinutesId);
  const [chosen, choose] = useState<Pick<Distribution, 'body' | 'choices'>>();
  const firstBody = idsByPart.BODY_ID?.[0];
  const distribution: Distribution = {
    total: getTotalTreatmentMinute(person.reservation_products),
    categories,
    partByCategory: mappingTypeIdService(idsByPart),
    body: chosen?.body ?? firstBody,
    choices: chosen?.choices ?? {},
  };

  const products = chosenProducts(distribution);
  const canSave = isWhole(distribution);
  const price = useRead(canSave ? products.join() : undefined, async () => {
    const total = await readTotal(
      getTotalPrices({
        shopId: person.mst_shop_id ?? '',
        date: reservation.date,
        startTime: reservation.time,
        productIds: products,
        treatmentMinutes: distribution.total,
        nominationType: person.nomination_type ?? 'NONE',
        therapistId: person.therapist_id ?? '',
        mattress: person.if_use_premium_mattress === 'true' ? 1 : 0,
        reservationId: person.reservation_id,
        cardNo: person.members_card_no ?? '',
      }),
    );
    return total === undefined ? undefined : Number(total);
  });

  /** With the options, which the question leaves out. */
  const amount = price.data === undefined ? undefined : price.data + priceOfOptions(person);

  const { send, isSending } = useSendingLock();
  const [notice, setNotice] = useState<{ title: string; message: string }>();
  const newest = useNewest();

  const savePackage = () =>
    send(async () => {
      // The sheet goes when another screen comes up.
      const isOpen = newest();
      const menu = distributedPackage(distribution);
      try {
        const updated = await changeReservation(reservation.first.reservation_id ?? '', {
          person: (one) => ({
            if_want_to_have_conversation: conversationWish(one),
            ...(sameId(one.reservation_id, person.reservation_id)
              ? withPackage(one, menu)
              : { product_ids: productsById(one.reservation_products) }),
          }),
        });
        if (!updated) {
          setNotice({ title: '', message: t('completeBooking.notChanged') });
          return;
        }
        onSaved({ ...menu, total_price: amount });
        if (isOpen()) onClose();
        else tellChanged();
        const { droppedCoupons: reward_items } = updated;
        if (reward_items) showPopupCouponInvalid([{ reward_items }]);
      } catch (failure) {
        tellFailure(
          failure,
          isOpen() ? (title, message) => setNotice({ title, message }) : undefined,
        );
      }
    });

  return {
    distribution,
    choose,
    firstBody,
    price: { ...price, data: amount },
    priceNote: runnersNote([{ ...person, product_ids: productsById(person.reservation_products) }]),
    canSave,
    savePackage,
    isBusy: isSending || price.status === 'loading',
    notice,
    closeNotice: () => setNotice(undefined),
  };
}
