import { getState } from '@/data/access';
import { deleteDeviceId } from '@/data/api/account';
import { selectIsServed } from '@/data/store/selectors';
import { sameId } from '@/data/util/compare';
import { getAccessToken, getCustomerID } from '@/data/util/customer';
import { protectedStore } from '@/platform/protectedStore';
import type { Id } from '@/types/base';

/** Who has signed out here, while the server doesn't know it yet. */
interface Leaving {
  customer: Id;
  device: string;
  token: string;
}

const KEY = 'root.leaving';

/** Any answer settles it; without one it stays for the next connection. */
async function send(text: string): Promise<void> {
  const { customer, device, token } = JSON.parse(text) as Leaving;
  try {
    // Whoever is back wants the messages.
    if (!sameId(customer, getCustomerID(getState().auth))) {
      await deleteDeviceId(customer, device, token);
    }
  } catch (failure) {
    if (!(failure as { status?: number }).status) return;
  }
  if ((await protectedStore.get(KEY)) === text) await protectedStore.set(KEY, '');
}

const underWay = new Map<string, Promise<void>>();

/** Once at a time: who comes second waits for the same end. */
async function tell(text: string): Promise<void> {
  if (!selectIsServed(getState())) return;
  const end = underWay.get(text) ?? send(text).finally(() => underWay.delete(text));
  underWay.set(text, end);
  await end;
}

/** Ends push messages for the customer who signs out, if need be once there is a connection again. */
export async function leaveDevice(): Promise<void> {
  const { auth, search } = getState();
  const customer = getCustomerID(auth);
  if (!customer) return;
  const leaving: Leaving = { customer, device: search.tokenFCM, token: getAccessToken(auth) };
  const text = JSON.stringify(leaving);
  await protectedStore.set(KEY, text).catch(() => undefined);
  await tell(text).catch(() => undefined);
}

/** For each time that there is a connection. */
export async function finishLeaving(): Promise<void> {
  const text = await protectedStore.get(KEY).catch(() => null);
  if (text) await tell(text).catch(() => undefined);
}
