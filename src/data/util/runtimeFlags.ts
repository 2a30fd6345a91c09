import type { ChatMessage } from '@/types/chat';

/** Plain values of this run of the app: never saved, and nobody is told when one changes. */
export const RuntimeFlags = {
  /** The signed-in customer's device still has to be registered with the server. */
  isRegisterDeviceId: true,
  /** A logout has just happened; incoming links are ignored while this is set. */
  onPressLogout: false,
  /** The campaign popups were already shown. */
  flagHiddenPopupCms: false,
  /** Skip the next start-of-screen popups once. */
  breakControlPopup: false,
  /** The customer has just come back from the check-in page. */
  isBackFromCheckInToTop: false,
  /** A page of a payment provider is open: whoever is called away may have paid, or not. */
  isOnPaymentPage: false,
  app_coupon_logs_flag: false,
  crash_app_logs_flag: false,
  /** Messages that could not be sent, by chat channel. */
  cacheMessagesError: {} as Record<string, ChatMessage[]>,
};
