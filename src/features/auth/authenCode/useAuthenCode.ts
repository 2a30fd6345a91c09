import {
  authenCode,
  verifyChangeEmailAddressKey,
  verifyNewEmailAddressKey,
} from '@/data/api/account';
import type { useNextStep } from '@/data/requests/useNextStep';
import { showPopupChangeEmail } from '@/data/util/popups';
import { payloadOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import { halfWidthDigits } from '@/ui/digits';

import type { LoginSuccessAction } from '../login/useLogin';
import { acceptChange, acceptCode } from '../shared/acceptCode';
import { fieldErrors } from '../shared/serverErrors';
import { openSession, storeSession } from '../shared/signIn';
import { useServerForm } from '../shared/useServerForm';

export interface AuthenCodeParams {
  /** What the code is for; without it, for a new password. */
  actionKey?: string;
  email?: string;
  /** The customer's record, or what was typed at the login. */
  data?: {
    id?: Id;
    new_email?: string;
    members_card_no?: string | null;
    email?: string;
    password?: string;
  };
  loginSuccessAction?: LoginSuccessAction;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    AuthenCode: AuthenCodeParams;
  }
}

interface Use {
  text: string;
  send: (
    code: string,
    params: AuthenCodeParams,
    goOn: ReturnType<typeof useNextStep>,
  ) => Promise<unknown>;
  errors: (failure: unknown) => { code?: string };
}

const newPassword: Use = {
  text: t('AuthenCode.link_rest'),
  async send(reset_password_key, { email = '' }, goOn) {
    const customer = await payloadOf(authenCode({ email, reset_password_key }), 'Customer');
    if (!customer) return;
    const { customer_id, token } = customer;
    // The code is used: whoever goes back needs another one.
    goOn(() => NavigationHelper.replace('NewPassRegistration', { customer_id, email, token }));
  },
  errors: (failure) => fieldErrors(failure, { code: 'Customer.reset_password_key' }),
};

const wholeMessage = (failure: unknown) =>
  fieldErrors(failure, { code: 'Customer.activation_key' }, 'whole');

const changedEmail: Use = {
  text: t('AuthenCode.confirm_old_email_des'),
  async send(activation_key, { data }, goOn) {
    const { id = '', new_email: email = '' } = data ?? {};
    const change = { id, activation_key, email, is_new_change_mail: 1 } as const;
    if (await acceptChange('email', email, () => verifyChangeEmailAddressKey(change))) {
      showPopupChangeEmail(email, () => goOn(NavigationHelper.goBack));
    }
  },
  errors: wholeMessage,
};

const newEmailAtLogin: Use = {
  text: t('AuthenCode.confirm_new_email_des'),
  async send(activation_key, { data, loginSuccessAction }, goOn) {
    const { email = '', password = '' } = data ?? {};
    const customer = { activation_key, email };
    const isTaken = await acceptCode({ email, password }, () =>
      verifyNewEmailAddressKey({ Customer: customer }),
    );
    const session = isTaken && (await openSession({ email, password }));
    if (!session) return;
    storeSession(session, { isDeviceKnown: false });
    await goOn(() => loginSuccessAction?.(session.customer, session.accessToken));
  },
  // The login that follows the code can be refused too.
  errors: (failure) => ({
    ...fieldErrors(failure, { code: ['err', 'email', 'password'] }),
    ...wholeMessage(failure),
  }),
};

export function useAuthenCode(params: AuthenCodeParams) {
  const uses: Record<string, Use | undefined> = {
    [ACTION_KEY.CONFIRM_CHANGE_EMAIL]: changedEmail,
    [ACTION_KEY.VERIFY_NEW_EMAIL]: newEmailAtLogin,
  };
  const use = uses[params.actionKey ?? ''] ?? newPassword;

  const form = useServerForm({
    initialValues: { code: '' },
    send: async ({ code }) => {
      try {
        await use.send(halfWidthDigits(code), params, form.goOn);
      } catch (failure) {
        form.showFailure(failure, use.errors(failure));
      }
    },
  });
  return { form, text: use.text };
}
