import type { ComponentType, ReactElement } from 'react';
import type { ImageSourcePropType, StyleProp, TextStyle } from 'react-native';

import type { PushMessage } from '@/platform/push';

/**
 * What the data layer asks of code that is built on top of it. The popup host, the loading overlay
 * and the session register themselves here, so that a request can end in an alert without importing
 * the screens that draw it.
 */
export interface PopupContent {
  element: ReactElement;
  /** A tap on the dimmed backdrop; without it the tap closes the popup. */
  onPressBackdrop?: () => void;
  /** What the phone's back key does, beside closing it. */
  onClose?: () => void;
}

/** What the popup's cards have in common. The callback gets the title of the pressed button. */
interface PopupCard {
  title?: string;
  subTitle?: string;
  message?: string;
  buttons?: string[];
  callback?: (button: string) => void;
  dismissFromBackground?: boolean;
  isRow?: boolean;
}

/** A text with one to three buttons: the alerts and questions of the app. */
export interface TextPopup extends PopupCard {
  showErrorIcon?: boolean;
  showNoticeIcon?: boolean;
  showSuccessIcon?: boolean;
  messageInBox?: boolean;
  onClose?: () => void;
  showClose?: boolean;
}

/** A text in which some words are set apart. */
export interface HighlightPopup extends PopupCard {
  searchWords?: string[];
  highlightStyle?: StyleProp<TextStyle>;
  stylesDescription?: StyleProp<TextStyle>;
}

/** A question about a booking, its buttons one under another (ModalCheckBooking). */
export interface CheckBookingPopup extends PopupCard {
  icons?: (ImageSourcePropType | false | undefined)[];
  widthModal?: number;
  onClose?: () => void;
}

/** The three ways to go on from a shop card (ShowConfirmBooking). */
export interface ChooseBookingPopup extends PopupCard {
  /** Buttons left out. */
  disable?: (boolean | undefined)[];
  icons?: (ImageSourcePropType | false | undefined)[];
  /** Reported when the close mark is pressed. */
  fcmEvent?: string;
}

export interface PopupPort {
  show(content: PopupContent): void;
  showText(popup: TextPopup): void;
  showHighlight(popup: HighlightPopup): void;
  showCheckBooking(popup: CheckBookingPopup): void;
  showChooseBooking(popup: ChooseBookingPopup): void;
  hide(): void;
  isOpen(): boolean;
  /** Number of the popup on the screen; each has its own. */
  shown(): number | undefined;
}

/** A short message at the top of the screen. */
export interface Banner {
  message: string;
  description: string;
  /** Milliseconds until it goes away; without it, it stays until pressed. */
  duration?: number;
  onPress?: () => void;
}

/** A guest's booking that waits for the code sent by mail or text message. */
export interface GuestVerifyData {
  paramsConfirm?: object;
  email_address?: string;
  phone_no?: string;
  customer_name?: string;
  birth_date?: string;
  fromScreen?: string;
}

export interface VerifyCustomerOption {
  data: GuestVerifyData;
  hideEmailOption?: boolean;
  hidePhoneOption?: boolean;
}

export interface OverlayPort {
  show(): void;
  hide(): void;
}

interface Ports {
  popup?: PopupPort;
  overlay?: OverlayPort;
  showBanner?: (banner: Banner) => void;
  /** Draws the choice between mail and text message. */
  VerifyCustomerOption?: ComponentType<VerifyCustomerOption>;
  /** The server no longer knows the customer's token. */
  sessionExpired?: () => void;
  /** The customer has tapped a push message. */
  messageOpened?: (message: PushMessage) => void;
}

export const ports: Ports = {};

/** Fills ports and returns the way to take them back, for an effect's clean-up. */
export function register(part: Ports): () => void {
  Object.assign(ports, part);
  return () => {
    for (const name of Object.keys(part) as (keyof Ports)[]) {
      if (ports[name] === part[name]) delete ports[name];
    }
  };
}
