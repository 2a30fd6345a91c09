import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { CompletionPage } from '../shared/CompletionPage';
import { continueAfterLogin } from '../shared/continuation';
import { askedForLogin, loginContext } from '../shared/loginContext';
import { openSession, storeSession, type Credentials } from '../shared/signIn';

interface Params {
  paramsLogin: Credentials;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CompletePassRegistration: Params;
  }
}

/** Signs the customer in with the new password, and goes on where the login was asked for. */
export function CompletePassRegistration({ route: { params = {} } }: ScreenProps<Params>) {
  const { paramsLogin = { email: '', password: '' } } = params;
  const { isSending, send, goOn } = useSendingLock();

  const signIn = async () => {
    const session = await openSession(paramsLogin, { withDeviceId: false }).catch((failure) => {
      // The new password can be typed there, and leads on to what the login was asked for.
      goOn(() => NavigationHelper.navigate('LoginScreen', undefined, { pop: true }));
      tellFailure(failure);
    });
    if (!session) return;
    storeSession(session);
    await goOn(() =>
      continueAfterLogin(loginContext(askedForLogin()), session.customer, session.accessToken),
    );
  };

  return (
    <CompletionPage
      title={t('CompletePassRegistration.complete_title')}
      text={t('CompletePassRegistration.have_pass')}
      button={t('CompletePassRegistration.login')}
      icon="angle-right"
      onPress={() => send(signIn)}
      isBusy={isSending}
    />
  );
}
