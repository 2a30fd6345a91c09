import { useRef, useState } from 'react';

import { sendVerifyAuthWithCode, verifyAuthWithCode } from '@/data/api/account';
import { searchOf } from '@/data/booking/bookingParams';
import { setVerifiedBookingCacheFromStorageToStorage } from '@/data/booking/verifiedBooking';
import { failureOf, tellFailure, type Failure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { onPressShopDetail } from '@/data/shops/openShop';
import { askFirst, showAlert } from '@/data/util/popups';
import { payloadOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { now } from '@/platform/clock';
import { t } from '@/resources/translator';

import { makeBooking } from '../booking/makeBooking';
import { useResend } from '../contact/useResend';
import { type CodeChannel, contactOf, type GuestBooking } from './guestBooking';

const askAgain = (message: string, again: () => void) =>
  askFirst(
    { title: '', message, no: t('ConfirmBooking.close'), yes: t('ConfirmBooking.tryAgain') },
    again,
  );

/** Back to the shop, where another time can be chosen. */
function leave({ paramsConfirm, dataConfirmBooking: shop }: GuestBooking, refusal: Failure) {
  const shop_no = paramsConfirm?.shop_no;
  const { title, text } = refusal;
  const paramsCallBack = searchOf({ dataApiConfirmBooking: paramsConfirm });
  if (title) {
    const toShop = () => void onPressShopDetail({ shop_no, pop: true, params: { paramsCallBack } });
    showAlert({
      title,
      message: text,
      callback: toShop,
      dismissFromBackground: false,
      showErrorIcon: true,
    });
    return;
  }
  void onPressShopDetail({
    shop_no,
    pop: true,
    url_type: shop?.url_type,
    url_for_booking_online_sp: shop?.url_for_booking_online_sp,
    params: { isBookingError: true, messageError: text, paramsCallBack },
  });
}

/** Checks a guest's code and makes the booking that has waited for it. */
export function useGuestCode(data: GuestBooking, channel: CodeChannel) {
  const { isSending, send } = useSendingLock();
  const [code, setCode] = useState('');
  const [error, setError] = useState('');
  // A code counts once, the booking after it may need another try.
  const isProved = useRef(false);

  const type = (typed: string) => {
    setCode(typed);
    setError('');
  };

  const prove = async (validation_code: string): Promise<void> => {
    const contact = contactOf(data);
    const outcome = await payloadOf(verifyAuthWithCode({ ...contact, validation_code }));
    if (!outcome) return;
    if (Number(outcome.status_code) !== 200) {
      setError(outcome.message ?? '');
      return;
    }
    const proof = { ...contact, timeStamp: now().getTime(), authType: channel };
    await setVerifiedBookingCacheFromStorageToStorage(proof);
    isProved.current = true;
  };

  const book = async (): Promise<void> => {
    const end = NavigationHelper.ending();
    const reservation = data.paramsConfirm && (await makeBooking(data.paramsConfirm));
    // Nothing was sent, as during maintenance.
    if (!reservation) return;
    end('CompleteBooking', {
      from: 'guest_booking',
      fromScreen: data.fromScreen,
      reservationsID: reservation,
      shopNo: data.paramsConfirm?.shop_no,
    });
  };

  const confirm = (typed: string) =>
    void send(async () => {
      const isHere = NavigationHelper.stay();
      try {
        if (!isProved.current) await prove(typed);
        // Whoever has gone back meanwhile doesn't book.
        if (isProved.current && isHere()) await book();
      } catch (reason) {
        const failure = failureOf(reason);
        if (!isHere()) tellFailure(reason);
        else if (failure.reason) leave(data, failure);
        else tellFailure(reason, (_, text) => askAgain(text, () => confirm(typed)));
      }
    });

  const { isResting, resend } = useResend(() => {
    type('');
    return sendVerifyAuthWithCode({ send_by: channel, ...contactOf(data) }).catch(tellFailure);
  });

  return { isSending, code, error, type, confirm, isResting, resend };
}
