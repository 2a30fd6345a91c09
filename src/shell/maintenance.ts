import { checkMaintenanceStatus } from '@/data/api/content';
import { dispatch } from '@/data/store/access';
import { setTingHighLoadFlag } from '@/data/store/actions/stack';
import type { MaintenanceStatus } from '@/types/state';

/** Lets requests go by this state of the service. */
export function goBy(status: MaintenanceStatus): void {
  dispatch(setTingHighLoadFlag({ ...status, top_flag_high_load: status.app_status }));
}

/** Reads the state of the service, which decides whether any other request is sent. */
export async function checkHighLoad(): Promise<void> {
  try {
    const answer = await checkMaintenanceStatus();
    const status = answer?.data;
    if (status && typeof status === 'object') goBy(status);
  } catch {
    // Without an answer the last known state goes on.
  }
}
