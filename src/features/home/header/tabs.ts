import type { HomeTab } from '@/navigation/routeNames';
import { t } from '@/resources/translator';

/** The strip's four places; the shop scanner shares the last one. */
export const topTabs: readonly { route: HomeTab; label: string }[] = [
  { route: 'ReserveTab', label: t('TopScreen.reserve') },
  { route: 'CouponTab', label: t('TopScreen.coupon_campaign') },
  { route: 'TicketComboTab', label: t('TopScreen.buy_ticket_combo') },
  { route: 'QrCodeBooking', label: t('TopScreen.walk_in_customers') },
];
