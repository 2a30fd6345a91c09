import { useEffect, useState } from 'react';

import { dispatch } from '@/data/access';
import { useRead } from '@/data/requests/useRead';
import { readAccountSettings } from '@/data/session/accountSettings';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { useAppSelector } from '@/data/store/hooks';
import { selectAccountSetting } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { useVisit } from '@/data/util/useClock';
import { AnalyticsName } from '@/resources/analyticsName';

/** The customer as the server knows them at each visit to my page. */
export function useProfile() {
  const customer = useAppSelector(({ auth }) => auth.userInfo);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  // The store's: what was saved a moment ago holds also where it can't be read again. An alert would
  // sound as if it had not been saved, so the read itself holds nothing.
  const settings = useAppSelector(selectAccountSetting);
  const { status, reload } = useRead(customer_id ? String(customer_id) : undefined, async () => {
    await readAccountSettings();
    return undefined;
  });

  useEffect(() => {
    if (customer_id) logEvent(AnalyticsName.OnFocusScreen.MyPageScreen, { customer_id });
  }, [customer_id]);

  const visit = useVisit();
  useEffect(() => {
    if (visit > 0) dispatch(getUserInfoAction());
    if (visit > 1) void reload();
  }, [reload, visit]);

  const [isPulled, setPulled] = useState(false);
  return {
    customer: customer_id ? customer : null,
    customer_id,
    settings,
    hasNoSettings: status === 'error' && settings.length === 0,
    /** Only for the customer who pulls; each visit reads all this anew. */
    isRefreshing: isPulled,
    refresh: () => {
      setPulled(true);
      dispatch(getUserInfoAction());
      void reload().finally(() => setPulled(false));
    },
  };
}
