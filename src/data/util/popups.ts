import type { ReactElement } from 'react';

import { ports, type HighlightPopup, type TextPopup } from '@/data/ports';
import { t } from '@/resources/translator';

/** Gets the title of the pressed button. */
export type ButtonCallback = (button: string) => void;

interface Alert extends Omit<TextPopup, 'title'> {
  /** Else the name of the app. */
  title?: string | null;
}

export function showAlert({ title, ...alert }: Alert): void {
  ports.popup?.showText({
    dismissFromBackground: true,
    buttons: ['OK'],
    ...alert,
    title: title || t('AppName'),
  });
}

export const showConfirm = (question: Alert & { buttons: [string, string] }): void =>
  showAlert({ isRow: true, ...question });

type Tell = (
  title: string | null | undefined,
  message: string | undefined,
  onRead?: ButtonCallback,
) => void;

/** Tells what went wrong. */
export const showError: Tell = (title, message, onRead) =>
  showAlert({ title, message, callback: onRead, showErrorIcon: true });

/** Tells what the customer should know. */
export const showNotice: Tell = (title, message, onRead) =>
  showAlert({ title, message, callback: onRead, showNoticeIcon: true });

/** Tells that something has been done. */
export const showSuccess: Tell = (title, message, onRead) =>
  showAlert({ title, message, callback: onRead, showSuccessIcon: true });

interface Question {
  title: string;
  message: string;
  subTitle?: string;
  messageInBox?: boolean;
  no: string;
  yes: string;
  /** A tap beside the card does nothing. */
  mustAnswer?: boolean;
}

/** Goes on only if the customer agrees. */
export function askFirst(question: Question, onYes: () => unknown): void {
  const { title, message, subTitle, messageInBox, no, yes, mustAnswer = false } = question;
  const answer = (button: string) => void (button === yes && onYes());
  showConfirm({
    title,
    message,
    buttons: [no, yes],
    callback: answer,
    dismissFromBackground: !mustAnswer,
    showNoticeIcon: true,
    subTitle,
    messageInBox,
  });
}

interface HighlightAlert extends Pick<
  HighlightPopup,
  'title' | 'message' | 'callback' | 'dismissFromBackground' | 'searchWords' | 'stylesDescription'
> {
  button_title?: string;
}

/** An alert in whose message some words are set apart. */
export function showAlertHighlightText({ title, button_title, ...alert }: HighlightAlert): void {
  ports.popup?.showHighlight({
    dismissFromBackground: true,
    ...alert,
    title: title || t('AppName'),
    buttons: [button_title || t('Home.okay')],
  });
}

/**
 * Any content over the dimmed backdrop; without a handler a tap beside it closes it. The phone's back key
 * does the same, or what its own handler says.
 */
export function showFullModal(
  element: ReactElement,
  onPressBackdrop?: () => void,
  onClose = onPressBackdrop,
): void {
  ports.popup?.show({ element, onPressBackdrop, onClose });
}

export function dismissPopup(): void {
  ports.popup?.hide();
}

/** A switch, not a counter: one "off" hides the overlay. Screens that load several things count. */
export function setLoadingGlobal(on: unknown): void {
  if (on) ports.overlay?.show();
  else ports.overlay?.hide();
}

const BANNER_TIME = 2000;

export function showNotifyMessage(
  message: string,
  description = '',
  autoHide = true,
  onPress?: () => void,
): void {
  ports.showBanner?.({
    message: message || t('AppName'),
    description,
    duration: autoHide ? BANNER_TIME : undefined,
    onPress,
  });
}

export function showPopupChangeEmail(email: string, onRead: () => void): void {
  showAlert({
    title: t('AuthenCode.success_title'),
    message: t('AuthenCode.success_update_email', { email }),
    callback: onRead,
    dismissFromBackground: false,
    showSuccessIcon: true,
  });
}
