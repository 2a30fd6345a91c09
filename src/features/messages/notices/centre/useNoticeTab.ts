import { useEffect, useState } from 'react';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { ScreenProps } from '@/types/routes';

import type { NoticeTab } from '../notices.rules';

export interface NotificationParams {
  /** The tab to show, for links and push messages. */
  goto: NoticeTab;
}

/** The screen is seen to open before it turns to the tab it was asked for. */
const TURNS_AFTER = 1000;

/** The tab in front. */
export function useNoticeTab({ route, navigation }: ScreenProps<NotificationParams>) {
  const [tab, setTab] = useState<NoticeTab>('CouponCampaignInformationTab');
  const { goto } = route.params ?? {};
  useEffect(() => {
    if (!goto) return;
    const timer = setTimeout(() => {
      setTab(goto);
      // So that the same link works again.
      NavigationHelper.setParams(navigation, { goto: undefined });
    }, TURNS_AFTER);
    return () => clearTimeout(timer);
  }, [goto, navigation]);
  return [tab, setTab] as const;
}
