import dayjs from 'dayjs';
import { Keyboard } from 'react-native';

import { dispatch, getState } from '@/data/access';
import { validateCoupon } from '@/data/api/coupons';
import { showPopupCouponInvalid, showVerifyCustomerOption } from '@/data/booking/bookingPopups';
import { noCoupons, type CouponSelection } from '@/data/booking/coupons';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { getApprovedBingo } from '@/data/session/popupContent';
import { onPressLogout } from '@/data/session/session';
import { getReservationIncomingAction } from '@/data/store/actions/stack';
import { isTrue } from '@/data/util/compare';
import { getAccessToken } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { carriedBooking } from '@/features/auth/shared/loginContext';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { t } from '@/resources/translator';

// Draws the choice of how a code arrives.
import '../guest/VerifyCustomerOptionComponent';
import { useTerms } from '../terms/useTerms';
import { finishBooking } from './afterBooking';
import { type BookingBody, type EnteredContact, finishedBody, productsOf } from './body.rules';
import { couponCheck, rewardItems } from './coupons.rules';
import type { BookingEntry } from './entry';
import { ForceLogoutComponent } from './ForceLogoutComponent';
import { isGuestVerified } from './guestProof';
import { makeBooking, readBooked } from './makeBooking';
import { tellRefusal } from './refusedBooking';
import type { ConfirmedBooking } from './useConfirmBooking';

/** The overlay stays so long after a refusal, until the way on has opened. */
const REFUSAL_COVERED = 2000;

/** The booking goes on after the login, with what was chosen here. */
function signInFirst({ entry: { params }, choices, optionIds }: ConfirmedBooking): void {
  const { comment, withFoot, withMattress } = choices;
  NavigationHelper.navigate('LoginScreen', {
    ...carriedBooking(params),
    searchConditonObj: params.searchCondition?.searchConditonObj,
    loginAction: KEY_LOGIN_ACTION.CONFIRM_BOOKING,
    draft: { comment, withFoot, withMattress, optionIds },
  });
}

function tellAccountGone(): void {
  showFullModal(
    <ForceLogoutComponent
      title={t('ConfirmBooking.titlePopupForceLogout')}
      message={t('ConfirmBooking.messagePopupForceLogout')}
      actionLogout={onPressLogout}
    />,
    dismissPopup,
  );
}

/** The screen of the code books by itself. */
function askForCode(entry: BookingEntry, body: BookingBody, entered?: EnteredContact): void {
  const { email_address, first_name_furigana, last_name_furigana, params } = entry;
  const birthDate = entered?.birth_date || entry.birth_date;
  const data = {
    paramsConfirm: body,
    email_address,
    phone_no: entered?.phone_no || entry.phone_no,
    birth_date: birthDate && dayjs(birthDate).format('YYYY-MM-DD'),
    customer_name: `${last_name_furigana} ${first_name_furigana}`,
    dataConfirmBooking: entry.shop,
    first_name_furigana,
    last_name_furigana,
    fromScreen: params.fromScreen,
  };
  showVerifyCustomerOption(data);
}

const hasCoupons = ({ singleCoupon, overallCoupon }: CouponSelection) =>
  singleCoupon.length > 0 || !!overallCoupon;

type Body = ReturnType<typeof withRewards>;

/** Coupons go with the person who books. */
const withRewards = (
  { reservations: [first, ...others], ...body }: ReturnType<typeof finishedBody>,
  reward_items: ReturnType<typeof rewardItems>,
) => ({ ...body, reservations: [{ ...first, reward_items }, ...others] });

/** What the reserve button does, from the press to the completed reservation or the refusal. */
export function useSubmitBooking(booking: ConfirmedBooking) {
  const { entry, choices, coupons, customerId, isDeleted, load, change, keepForNext } = booking;
  const { isSending, send } = useSendingLock();
  const ensureAccepted = useTerms(customerId);
  const newest = useNewest();
  // Read ahead, so that the booking needn't wait for it.
  const { data: booked } = useRead(customerId ? String(customerId) : undefined, readBooked);

  const request = async (body: Body) => {
    const { blockSuggest, idLogAppAction } = entry.params;
    const isThere = newest();
    const is_approved = await getApprovedBingo();
    // Whoever has gone back by now doesn't book.
    if (!isThere()) return undefined;
    const extras = {
      suggest_reservation_id: blockSuggest || null,
      id_app_action: idLogAppAction,
      is_approved,
    };
    return makeBooking({ ...body, ...extras }, booked);
  };

  const explain = (failure: unknown, isHere: boolean) => {
    const { kind, reason } = failureOf(failure);
    if (kind !== 'cancelled') dispatch(getReservationIncomingAction());
    // A server that calls "full" a failure of its own would say the same to each further press.
    const isRefused = kind === 'refused' || !!reason;
    if (!isRefused || !isHere) {
      tellFailure(failure);
      return;
    }
    keepForNext();
    tellRefusal(entry, failure, choices.nominations);
    void load(() => new Promise((resolve) => setTimeout(resolve, REFUSAL_COVERED)));
  };

  const post = async (body: Body): Promise<void> => {
    const isHere = NavigationHelper.stay();
    const end = NavigationHelper.ending();
    let reservation;
    try {
      reservation = await withOverlay(() => request(body));
    } catch (failure) {
      explain(failure, isHere());
      return;
    }
    // Nothing was sent, as during maintenance.
    if (!reservation) return;
    finishBooking(entry, reservation, end);
    dispatch(getReservationIncomingAction());
  };

  /** Whether the chosen coupons can still be used; nothing when that isn't known, or nobody waits for it. */
  const checkCoupons = async (conditions: string): Promise<boolean | undefined> => {
    try {
      const answer = await unlessLeft(withOverlay(() => validateCoupon(conditions)));
      return answer && responseSuccess(answer) && isTrue(answer.data.data);
    } catch (failure) {
      if (failureOf(failure).kind === 'refused') return false;
      tellFailure(failure);
      return undefined;
    }
  };

  const submit = async (entered?: EnteredContact): Promise<void> => {
    if (!(await ensureAccepted(entry.date))) return;
    const finished = finishedBody(entry, choices, entered);
    const isVerified = await isGuestVerified(entry);
    if (entry.params.bookingAny && !isVerified) {
      askForCode(entry, finished, entered);
      return;
    }
    const body = withRewards(finished, rewardItems(coupons, productsOf(finished)));
    if (hasCoupons(coupons)) {
      const isValid = await checkCoupons(couponCheck(coupons, finished));
      if (isValid === undefined) return;
      if (!isValid) {
        const without = withRewards(finished, []);
        const book = () => void send(() => post(without));
        // Whoever doesn't book now sees the price without them.
        change({ coupons: noCoupons });
        showPopupCouponInvalid(body.reservations, book, () => undefined);
        return;
      }
    }
    await post(body);
  };

  const reserve = (entered?: EnteredContact): void => {
    Keyboard.dismiss();
    if (!getAccessToken(getState().auth)) signInFirst(booking);
    else if (isDeleted) tellAccountGone();
    else void send(() => submit(entered));
  };

  return { reserve, isSending };
}
