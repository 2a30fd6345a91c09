import { dispatch } from '@/data/store/access';
import { forgetSearches } from '@/data/store/actions/search';
import { openHome } from '@/data/util/destinations';
import { askFirst } from '@/data/util/popups';
import { forgetCustomer } from '@/data/util/session';
import { clearVerifiedBookingCacheFromStorage } from '@/data/util/verifiedBooking';
import { forgetOpenPayments } from '@/features/payment/ending/memory';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';

export const askToLeave = (onYes: () => unknown) =>
  askFirst(
    {
      title: t('UserInfo.noteConfirm'),
      message: t('UserInfo.noteDes'),
      no: t('Home.no'),
      yes: t('Home.okay'),
    },
    onYes,
  );

/** To the login, behind which nothing stands that the member had opened, in no tab. */
export function leaveMembership(): void {
  NavigationHelper.reset();
  openHome();
  NavigationHelper.navigate('LoginScreen', {
    customBackAction: () => NavigationHelper.navigate('BottomTabs'),
  });
  // Unlike after a logout nobody comes back to these.
  void forgetOpenPayments();
  forgetCustomer();
  dispatch(forgetSearches());
  void clearVerifiedBookingCacheFromStorage();
}
