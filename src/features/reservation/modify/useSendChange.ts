import { checkReservationDuplicate } from '@/data/api/booking';
import { showOptionDuplicateTimeModalInModifyScreen } from '@/data/booking/bookingPopups';
import { isChosenByEach } from '@/data/booking/nomination';
import type { UpdateBody } from '@/data/booking/reservationUpdate';
import { saveTreatment } from '@/data/booking/treatmentChange';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showError } from '@/data/util/popups';
import { bodyOf } from '@/data/util/response';
import { useTerms } from '@/features/confirm/terms/useTerms';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { RewardItem } from '@/types/coupon';

import { openGroupNomination, readTherapists } from '../groupNomination';
import type { ModifiedBooking, ModifyBookingParams } from './useModifyBooking';

/** From the press on "変更" to the changed reservation. */
export function useSendChange(booking: ModifiedBooking, params: Partial<ModifyBookingParams>) {
  const { treatment, changeWith, hasWrongPhone, hasUnknownMenu } = booking;
  const { reservation, condition, chosen, chooseAgain, reload } = treatment;
  const { reservationsID } = params;
  const customerId = useAppSelector(({ auth }) => getCustomerID(auth));
  const { isSending, send } = useSendingLock();
  const ensureAccepted = useTerms(customerId);

  const update = (body: UpdateBody) =>
    withOverlay(() => saveTreatment(body)).catch((failure: unknown) => {
      tellFailure(failure);
      const { kind, reason } = failureOf(failure);
      // Others may have taken the time, or changed the reservation.
      if (kind === 'refused' || reason) void reload();
    });

  const nominate = async (body: UpdateBody) => {
    const product = chosen?.product_ids ?? '';
    try {
      const therapists = await unlessLeft(withOverlay(() => readTherapists(body, product)));
      if (!therapists) return;
      const shopNo = reservation?.shop.shop_id;
      openGroupNomination(body, { product, therapists, shopNo });
    } catch (failure) {
      tellFailure(failure);
    }
  };

  const submit = async (coupons?: RewardItem[]) => {
    const body = changeWith(coupons);
    if (!body || !condition) return;
    if (hasWrongPhone) {
      showError('', t('modifyBooking.error'));
      return;
    }
    if (hasUnknownMenu) {
      showError('', t('modifyBooking.coursesFailed'));
      return;
    }
    const isHere = NavigationHelper.stay();
    const { targetDateEN: date } = condition.targetDate;
    if (!(await ensureAccepted(date, true))) return;
    if (isChosenByEach(condition)) return nominate(body);

    const time = condition.availableTime ?? '';
    const question = checkReservationDuplicate(time, date, reservationsID?.id);
    const other = (await withOverlay(() => bodyOf(question)))?.data;
    // Whoever has gone back by now changes nothing.
    if (!isHere()) return;
    if (!isTrue(other?.isMessage)) return update(body);
    showOptionDuplicateTimeModalInModifyScreen(
      other?.message,
      body,
      (same) => void send(() => update(same)),
      chooseAgain,
      undefined,
    );
  };

  return {
    isSending,
    /** Newly chosen coupons are sent at once, whatever else has been changed. */
    submit: (coupons?: RewardItem[]) => send(() => submit(coupons)),
  };
}
