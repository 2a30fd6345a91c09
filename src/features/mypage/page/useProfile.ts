import { useEffect, useState } from 'react';

import { getAccountSetting } from '@/data/api/account';
import { dispatch } from '@/data/store/access';
import { getUserInfoAction } from '@/data/store/actions/auth';
import { useAppSelector } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { useRead } from '@/data/util/useRead';
import { AnalyticsName } from '@/resources/analyticsName';

/** The customer as the server knows them at each visit to my page. */
export function useProfile() {
  const customer = useAppSelector(({ auth }) => auth.userInfo);
  const customer_id = useAppSelector(({ auth }) => getCustomerID(auth));
  const settings = useRead(customer_id ? String(customer_id) : undefined, () =>
    listOf(getAccountSetting(customer_id)),
  );

  useEffect(() => {
    if (customer_id) logEvent(AnalyticsName.OnFocusScreen.MyPageScreen, { customer_id });
  }, [customer_id]);

  const visit = useVisit();
  const { reload } = settings;
  useEffect(() => {
    if (visit > 0) dispatch(getUserInfoAction());
    if (visit > 1) void reload();
  }, [reload, visit]);

  const [isPulled, setPulled] = useState(false);
  return {
    customer: customer_id ? customer : null,
    customer_id,
    settings,
    /** Only for the customer who pulls; each visit reads all this anew. */
    isRefreshing: isPulled,
    refresh: () => {
      setPulled(true);
      dispatch(getUserInfoAction());
      void reload().finally(() => setPulled(false));
    },
  };
}
