import { createElement } from 'react';

import {
  ports,
  type CheckBookingPopup,
  type ChooseBookingPopup,
  type GuestVerifyData,
} from '@/data/ports';
import { shopPageOfTab } from '@/data/shops/shopPage';
import { dismissPopup, showAlert, showFullModal, type ButtonCallback } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { BookingParams } from '@/types/bookingRequest';

import { continueBooking, searchOf } from './bookingParams';

/** The server's text is a date, a time and a name, separated by blanks. */
function duplicateLines(text: string | undefined): string {
  const [first = '', ...rest] = (text ?? '').split(' ');
  return [first, rest.slice(0, 2).join(' ')].filter(Boolean).join('\n');
}

export function showConfirmDuplicateBooking({ message, ...question }: CheckBookingPopup): void {
  ports.popup?.showCheckBooking({
    dismissFromBackground: true,
    widthModal: widthPercentageToDP(86),
    ...question,
    message: duplicateLines(message),
  });
}

interface DuplicateAnswers {
  create: () => void;
  chooseAgain?: () => void;
  leave?: () => void;
}

/**
 * The customer has another reservation at that time: book all the same, choose again, or leave it.
 * An answer without a handler only closes the question.
 */
export function askAboutDuplicate(message: string | undefined, answers: DuplicateAnswers): void {
  const create = t('ConfirmBooking.btnCreateReservation');
  const chooseAgain = t('ConfirmBooking.btnUpdateReservation');
  const leave = t('ConfirmBooking.btnGoBack');
  showConfirmDuplicateBooking({
    title: t('ConfirmBooking.titlePopupCheckDuplicate'),
    subTitle: t('ConfirmBooking.titlePopupDuplicate1'),
    message,
    buttons: [create, chooseAgain, leave],
    callback: (button) => {
      if (button === create) answers.create();
      else if (button === chooseAgain) answers.chooseAgain?.();
      else if (button === leave) answers.leave?.();
    },
  });
}

/** The duplicate question while a reservation is being changed. */
export function showOptionDuplicateTimeModalInModifyScreen<C, A>(
  message: string | undefined,
  createArgument: C,
  onCreate: (argument: C) => void,
  onChooseAgain: (argument: A) => void,
  chooseAgainArgument: A,
): void {
  askAboutDuplicate(message, {
    create: () => onCreate(createArgument),
    chooseAgain: () => {
      dismissPopup();
      onChooseAgain(chooseAgainArgument);
    },
    leave: () => NavigationHelper.goBack(),
  });
}

/** The duplicate question on the way to a new booking. */
export function showModifyBookingModal(
  message: string | undefined,
  paramConfim: BookingParams,
  shopNo?: Id | null,
  onCreate?: ((paramConfim: BookingParams) => void) | null,
): void {
  askAboutDuplicate(message, {
    create: () => (onCreate ? onCreate(paramConfim) : continueBooking(paramConfim)),
    chooseAgain: () => {
      if (!shopNo) return;
      const paramsCallBack = searchOf(paramConfim);
      NavigationHelper.navigate(
        shopPageOfTab(),
        { shop_no_detail: shopNo, paramsCallBack },
        { pop: true },
      );
    },
    leave: () => NavigationHelper.open(['BottomTabs', 'TopScreen']),
  });
}

/** The three ways to go on from a shop card; a disabled button is left out. */
export function showModalBooking(question: ChooseBookingPopup): void {
  ports.popup?.showChooseBooking({
    dismissFromBackground: true,
    fcmEvent: AnalyticsName.TopScreenChooseTime.btnPopupClose,
    ...question,
  });
}

interface WithRewards {
  reward_items?: { name?: string }[] | null;
}

/**
 * Tells which coupons the server dropped. After a change that has been made the customer goes on
 * however the notice is left; before a booking closing it means not to book.
 */
export function showPopupCouponInvalid(
  reservations: WithRewards[] | undefined,
  callback?: ButtonCallback,
  onClose: () => void = () => callback?.('OK'),
): void {
  const names = (reservations?.[0]?.reward_items ?? []).map((item) => item.name ?? '');
  showAlert({
    title: t('NoticeSetting'),
    message: names.join('\n'),
    callback,
    dismissFromBackground: false,
    showNoticeIcon: true,
    subTitle: t('ConfirmBooking.couponsReleased'),
    messageInBox: true,
    onClose,
  });
}

/** Lets a guest choose how the code for the booking arrives. A tap beside the card does nothing. */
export function showVerifyCustomerOption(
  data: GuestVerifyData,
  hideEmailOption?: boolean,
  hidePhoneOption?: boolean,
): void {
  const Option = ports.VerifyCustomerOption;
  if (!Option) return;
  showFullModal(createElement(Option, { data, hideEmailOption, hidePhoneOption }), () => undefined);
}
