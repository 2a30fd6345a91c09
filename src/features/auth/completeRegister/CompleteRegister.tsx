import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { CompletionPage } from '../shared/CompletionPage';
import { continueAfterRegistration } from '../shared/continuation';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { refusalOf } from '../shared/serverErrors';
import { openSession, storeSession, type Credentials } from '../shared/signIn';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CompleteRegister: LoginContext & Credentials;
  }
}

/** Signs the new member in and goes on where the registration was asked for. */
export function CompleteRegister({
  route: { params = {} },
}: ScreenProps<LoginContext & Credentials>) {
  const { email = '', password = '' } = params;
  const context = registrationContext(params);
  const { isSending, send, goOn } = useSendingLock();

  const explain = (failure: unknown) => {
    const refusal = refusalOf(failure);
    if (refusal?.ErrorDetail || refusal?.Error) {
      goOn(() => NavigationHelper.replace('LoginScreen', { ...context, email }));
    } else {
      // The button can be pressed again.
      tellFailure(failure);
    }
  };

  const signIn = async () => {
    const session = await openSession({ email, password }).catch(explain);
    if (!session) return;
    storeSession(session);
    await goOn(() => continueAfterRegistration(context, session.customer));
  };

  return (
    <CompletionPage
      title={t('CompleteRegister.title')}
      text={t('CompleteRegister.description')}
      button={t('CompleteRegister.touch')}
      onPress={() => send(signIn)}
      isBusy={isSending}
      hideBackButton
    />
  );
}
