import { dispatch } from '@/data/access';
import { clearVerifiedBookingCacheFromStorage } from '@/data/booking/verifiedBooking';
import { openHome } from '@/data/destinations';
import { failureOf, tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { forgetCustomer } from '@/data/session/session';
import { forgetSearches } from '@/data/store/actions/search';
import { askFirst } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { forgetOpenPayments } from '@/features/payment/ending/memory';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Answer } from '@/types/base';

/** What a logout leaves on the phone, for whoever comes back. */
function forgetTraces(): void {
  dispatch(forgetSearches());
  void clearVerifiedBookingCacheFromStorage();
}

/** To the login, behind which nothing stands that the member had opened, in no tab. */
function openLogin(): void {
  NavigationHelper.reset();
  openHome();
  NavigationHelper.navigate('LoginScreen', {
    customBackAction: () => NavigationHelper.navigate('BottomTabs'),
  });
}

/** Ends the membership with a request, once the member has confirmed. */
export function useLeaving(end: () => Promise<Answer<unknown> | undefined>) {
  const { isSending, send } = useSendingLock();

  const leave = async () => {
    try {
      if (!responseSuccess(await end())) return;
      openLogin();
      void forgetOpenPayments();
      forgetCustomer();
      forgetTraces();
    } catch (failure) {
      // It may be done all the same: then the next request ends the session with a mere logout.
      if (failureOf(failure).kind !== 'refused') forgetTraces();
      tellFailure(failure);
    }
  };

  const askToLeave = () =>
    askFirst(
      {
        title: t('UserInfo.noteConfirm'),
        message: t('UserInfo.noteDes'),
        no: t('Home.no'),
        yes: t('Home.okay'),
      },
      () => send(leave),
    );

  return { isSending, askToLeave };
}
