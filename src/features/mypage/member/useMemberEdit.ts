import { useState } from 'react';

import { dispatch } from '@/data/access';
import { updateUserInfo } from '@/data/store/actions/auth';
import { responseSuccess } from '@/data/util/response';
import { fieldErrors } from '@/features/auth/shared/serverErrors';
import { useServerForm } from '@/features/auth/shared/useServerForm';
import type { Answer } from '@/types/base';
import type { UserInfo } from '@/types/state';

interface Options<Values extends object> {
  initialValues: Values;
  /** The fields for which the server has messages; of several it shows all as "whole". */
  judged: readonly (keyof Values & string)[];
  extent?: 'first' | 'whole';
  /** How a typed text is kept; as it is, if not told otherwise. */
  keep?: (text: string) => string;
  save: (values: Values) => Promise<Answer<unknown> | undefined>;
  /** What the customer's record takes over of it. */
  taken: (values: Values) => UserInfo;
  /** Tells of the change, in the banner. */
  success: string;
}

/** One detail of the member, changed on a screen of its own that stays open afterwards. */
export function useMemberEdit<Values extends object>({
  initialValues,
  judged,
  extent,
  keep = (text) => text,
  save,
  taken,
  success,
}: Options<Values>) {
  const [banner, setBanner] = useState('');
  const form = useServerForm({
    initialValues,
    keep,
    send: async (values) => {
      try {
        const answer = await save(values);
        if (!responseSuccess(answer)) return;
        dispatch(updateUserInfo(taken(values)));
        setBanner(success);
      } catch (failure) {
        const places = Object.fromEntries(judged.map((field) => [field, field]));
        form.showFailure(failure, fieldErrors(failure, places, extent) as typeof form.errors);
      }
    },
  });
  return { form, banner, closeBanner: () => setBanner('') };
}
