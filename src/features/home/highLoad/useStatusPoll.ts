import { useEffect, useEffectEvent } from 'react';

import { dispatch, getState } from '@/data/access';
import { checkMaintenanceStatus } from '@/data/api/content';
import { openHome } from '@/data/destinations';
import { getDataCoach } from '@/data/store/actions/coach';
import { goBy, updateDataHomeScreen, updateMaintenanceStatus } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { recordOf } from '@/data/util/response';
import { serviceAt } from '@/data/util/serviceLevel';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { every } from '@/platform/clock';
import type { Id } from '@/types/base';
import type { StackState } from '@/types/state';

const POLL = 300_000;

export const levelOf = (status: StackState['highloadFlag']): Id | undefined =>
  status?.top_flag_high_load ?? status?.app_status;

export type LoadHome = () => void;

async function poll(loadHome: LoadHome): Promise<void> {
  const status = await recordOf(checkMaintenanceStatus()).catch(() => undefined);
  if (!status) return;
  const { highloadFlag, dataHome } = getState().stack;
  const before = levelOf(highloadFlag);
  const { isNormal, isInMaintenance } = serviceAt(status.app_status);

  // Whoever is in the middle of something goes on with it.
  if (
    isNormal &&
    before !== undefined &&
    !serviceAt(before).isNormal &&
    !NavigationHelper.isAboveTabs()
  ) {
    dismissPopup();
    openHome();
  }
  dispatch(updateDataHomeScreen({ ...dataHome }));
  if (!isInMaintenance && before !== undefined) loadHome();
  // After the load has begun, which goes by the state it finds.
  dispatch(goBy(status));
  // Nothing is sent any more, and only the notice says why.
  if (isInMaintenance) dispatch(updateMaintenanceStatus({ ...status, maintaint_status: true }));
  dispatch(getDataCoach());
}

/** Keeps the state of the service and the home fresh; five minutes after whatever was loaded last. */
export function useStatusPoll(loadHome: LoadHome): void {
  const dataHome = useAppSelector(({ stack }) => stack.dataHome);
  const level = useAppSelector(({ stack }) => levelOf(stack.highloadFlag));
  const ask = useEffectEvent(() => void poll(loadHome));
  useEffect(() => every(POLL, () => ask()), [dataHome, level]);
}
