import { useState } from 'react';

import { getState } from '@/data/access';
import { getAllCoachs } from '@/data/api/content';
import { useRead } from '@/data/requests/useRead';
import { useTheme } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { appVersion } from '@/platform/device';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';
import type { CoachMark } from '@/types/state';
import { CoachComponent, LoadState } from '@/ui/UiKit';

import { Menu, MenuPage } from '../shared/Menu';

/** All guides, to be seen again. What is seen here doesn't count as seen on the home. */
export function CoachScreen() {
  const theme = useTheme();
  const [chosen, choose] = useState<CoachMark>();
  const { data, status, reload } = useRead('guides', () =>
    listOf(
      getAllCoachs({
        customer_id: getCustomerID(getState().auth),
        type: theme === 'light' ? 1 : 2,
        version: appVersion,
        display_all: true,
      }),
    ),
  );

  return (
    <MenuPage
      backEvent={AnalyticsName.SupportScreen.onBackSupport}
      title={t('HelpAndSupports.titleGuides')}
    >
      <LoadState status={status} onRetry={reload}>
        <Menu
          entries={(data ?? []).map((guide) => ({
            label: guide.title ?? '',
            onPress: () => guide.arr_images?.length && choose(guide),
          }))}
        />
      </LoadState>
      {!!chosen && (
        <CoachComponent data={chosen.arr_images ?? []} onClose={() => choose(undefined)} />
      )}
    </MenuPage>
  );
}
