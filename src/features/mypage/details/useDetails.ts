import { useEffect, useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import { updateProfile } from '@/data/api/account';
import { getUserInfoAction, updateUserInfo } from '@/data/store/actions/auth';
import { useAppSelector } from '@/data/store/hooks';
import { showAlert } from '@/data/util/popups';
import { responseSuccess } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { fieldErrors } from '@/features/auth/shared/serverErrors';
import { useServerForm } from '@/features/auth/shared/useServerForm';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { ACTION_KEY } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { UserInfo } from '@/types/state';

import { changeOf, postalCodeOf, accountOf, type Details } from './details.rules';

const nobody: UserInfo = {};

const detailsOf = (member: UserInfo): Details => ({
  email: member.email ?? '',
  newPassword: '',
  confirmPassword: '',
  postalCode: postalCodeOf(member),
  birth_date: member.birth_date ?? '',
});

/** The new address counts once the customer has typed the code that was sent there. */
const askForCode = (data: { id?: Id; new_email: string; members_card_no?: string }) =>
  showAlert({
    title: t('AuthenCode.check_your_email'),
    message: t('AuthenCode.check_your_email_des', { email: data.new_email }),
    callback: () =>
      NavigationHelper.navigate('AuthenCode', {
        actionKey: ACTION_KEY.CONFIRM_CHANGE_EMAIL,
        data,
      }),
    dismissFromBackground: false,
    showNoticeIcon: true,
  });

export function useDetails() {
  const member = useAppSelector(({ auth }) => auth.userInfo) ?? nobody;
  const known = detailsOf(member);
  const fields = Object.keys(known) as (keyof Details)[];
  const [initialValues] = useState(known);

  const form = useServerForm({
    initialValues,
    keep: (text) => text.replace(/\s/g, ''),
    send: async (values) => {
      const change = changeOf(values);
      try {
        const answer = await updateProfile(change);
        if (!responseSuccess(answer)) return;
        dispatch(updateUserInfo(accountOf(values)));
        const { id, members_card_no, email } = getState().auth.userInfo ?? nobody;
        if (change.email === (email ?? '')) {
          void form.goOn(NavigationHelper.goBack);
          return;
        }
        const { new_email = change.email, ...sent } = answer.data?.Success?.data ?? {};
        // The new password holds already, whatever becomes of the address.
        form.set('newPassword', '');
        form.set('confirmPassword', '');
        form.goOn(() => askForCode({ id: sent.id ?? id, new_email, members_card_no }));
      } catch (failure) {
        const { confirmPassword } = fieldErrors(failure, { confirmPassword: 'password_confirm' });
        form.showFailure(failure, {
          ...fieldErrors(
            failure,
            {
              postalCode: 'zip_code',
              email: 'email',
              newPassword: 'password',
              birth_date: 'birth_date',
            },
            'whole',
          ),
          ...(confirmPassword && { confirmPassword }),
        });
      }
    },
  });

  // The record is read again whenever the app comes back: only what was not edited follows it.
  const { values, set } = form;
  const followed = useRef(known);
  useEffect(() => {
    const before = followed.current;
    followed.current = known;
    for (const field of fields) {
      if (before[field] !== known[field] && values[field] === before[field]) {
        set(field, known[field]);
      }
    }
  });

  // Another screen may just have confirmed the new address.
  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) dispatch(getUserInfoAction());
  }, [visit]);

  return {
    member,
    form,
    isChanged: fields.some((field) => values[field] !== known[field]),
  };
}
