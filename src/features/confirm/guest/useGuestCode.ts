import { useState } from 'react';

import { sendVerifyAuthWithCode, verifyAuthWithCode } from '@/data/api/account';
import { confirmBooking } from '@/data/api/booking';
import { failureOf } from '@/data/util/failure';
import { showAlert } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { onPressShopDetail } from '@/data/util/shops';
import { useSendingLock } from '@/data/util/useSendingLock';
import { setVerifiedBookingCacheFromStorageToStorage } from '@/data/util/verifiedBooking';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { now } from '@/platform/clock';

import { useResend } from '../contact/useResend';
import { type CodeChannel, contactOf, type GuestBooking } from './guestBooking';

/** Back to the shop, where another time can be chosen. */
function explain({ paramsConfirm, dataConfirmBooking: shop }: GuestBooking, failure: unknown) {
  const { kind, title, text: message } = failureOf(failure);
  if (kind === 'cancelled') return;
  const shop_no = paramsConfirm?.shop_no;
  if (title) {
    const toShop = () => void onPressShopDetail({ shop_no });
    showAlert(title, message, toShop, false, 'OK', true);
    return;
  }
  void onPressShopDetail({
    shop_no,
    url_type: shop?.url_type,
    url_for_booking_online_sp: shop?.url_for_booking_online_sp,
    params: { isBookingError: true, messageError: message },
  });
}

/** Checks a guest's code and makes the booking that has waited for it. */
export function useGuestCode(data: GuestBooking, channel: CodeChannel) {
  const { isSending, send } = useSendingLock();
  const [error, setError] = useState('');

  const book = async (): Promise<void> => {
    const answer = await confirmBooking(data.paramsConfirm ?? {});
    if (answer && !responseSuccess(answer)) throw answer;
    const reservation = answer?.data.reservations?.[0];
    // Without a reservation nothing was booked, as during maintenance.
    if (!reservation?.id) return;
    NavigationHelper.replace('CompleteBooking', {
      fromScreen: data.fromScreen,
      reservationsID: reservation,
      shopNo: data.paramsConfirm?.shop_no,
    });
  };

  const confirm = async (validation_code: string): Promise<void> => {
    const contact = contactOf(data);
    const answer = await verifyAuthWithCode({ ...contact, validation_code });
    if (!answer) return;
    const { status_code, message } = answer.data.data ?? {};
    if (Number(status_code) !== 200) {
      setError(message ?? '');
      return;
    }
    const proof = { ...contact, timeStamp: now().getTime(), authType: channel };
    await setVerifiedBookingCacheFromStorageToStorage(proof);
    await book();
  };

  const onPressConfirm = (code: string) =>
    void send(async () => {
      setError('');
      try {
        await confirm(code);
      } catch (failure) {
        explain(data, failure);
      }
    });

  const { isResting, resend } = useResend(() =>
    sendVerifyAuthWithCode({ send_by: channel, ...contactOf(data) }).catch(() => undefined),
  );

  return { isSending, error, setError, onPressConfirm, isResting, resend };
}
