import { dispatch } from '@/data/access';
import { checkMaintenanceStatus } from '@/data/api/content';
import { goBy } from '@/data/store/actions/stack';

/** Reads the state of the service, which decides whether any other request is sent. */
export async function checkHighLoad(): Promise<void> {
  try {
    const answer = await checkMaintenanceStatus();
    const status = answer?.data;
    if (status && typeof status === 'object') dispatch(goBy(status));
  } catch {
    // Without an answer the last known state goes on.
  }
}
