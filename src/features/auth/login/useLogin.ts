import { dispatch } from '@/data/access';
import { tellFailure } from '@/data/requests/failure';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { stripTags } from '@/data/util/codecs';
import { showError } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';

import { openCode } from '../activation/openCode';
import { continueAfterLogin } from '../shared/continuation';
import { registrationContext, type LoginContext } from '../shared/loginContext';
import { openSession, storeSession, type Credentials } from '../shared/signIn';
import { useServerForm } from '../shared/useServerForm';
import { loginRefusal } from './login.rules';

/** Takes the customer on from a login, here or after one more code. */
export type LoginSuccessAction = (customer: UserInfo, accessToken: string) => Promise<void>;

export function useLogin(context: LoginContext, email = '') {
  const loginSuccessAction: LoginSuccessAction = (customer, accessToken) =>
    continueAfterLogin(context, customer, accessToken);

  const explain = (failure: unknown, credentials: Credentials) => {
    const refusal = loginRefusal(failure);
    switch (refusal?.kind) {
      case 'not activated':
        return form.goOn(() => openCode(refusal, credentials, registrationContext(context)));
      case 'new address':
        return form.goOn(() =>
          NavigationHelper.navigate('AuthenCode', {
            actionKey: ACTION_KEY.VERIFY_NEW_EMAIL,
            data: { ...credentials, members_card_no: refusal.cardNo },
            loginSuccessAction,
          }),
        );
      case 'blacklisted':
        return showError(t('Login.title_blacklist'), t('Login.message_blacklist'));
      case 'wrong':
        return form.showFailure(failure, refusal.errors);
      default:
        return tellFailure(failure);
    }
  };

  const form = useServerForm({
    initialValues: { email, password: '' },
    send: async (typed) => {
      const credentials = { ...typed, email: stripTags(typed.email) };
      const session = await openSession(credentials).catch((failure: unknown) =>
        explain(failure, credentials),
      );
      if (!session) return;
      storeSession(session);
      dispatch(updateParamsLoadHome({ first_update_last_treatment: false }));
      await form.goOn(() => loginSuccessAction(session.customer, session.accessToken));
    },
  });
  return form;
}
