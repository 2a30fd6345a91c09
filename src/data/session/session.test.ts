import { dispatch, getState } from '@/data/access';
import { getUserInformation } from '@/data/api/account';
import { ports, register } from '@/data/ports';
import { updateUserInfo } from '@/data/store/actions/auth';
import { updateChatListAction } from '@/data/store/actions/chat';
import { updateTokenFCM } from '@/data/store/actions/search';
import '@/data/store/store';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { backend } from '@/testing/backend';

import { finishLeaving } from './deviceRemoval';
import { onPressLogout } from './session';

jest.mock('expo-secure-store', () => {
  const stored = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => stored.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void stored.set(key, text),
  };
});

const REMOVAL = 'customers/remove_device_id.json';
const reset = jest.spyOn(NavigationHelper, 'reset').mockReturnValue();

const showText = jest.fn();
const shown = jest.fn();

beforeEach(() => {
  showText.mockClear();
  register({ popup: { showText, shown } as never });
  jest.useFakeTimers({ doNotFake: ['Date', 'nextTick', 'setImmediate', 'queueMicrotask'] });
});
afterEach(() => jest.useRealTimers());

async function signIn() {
  const customer = await backend.login();
  dispatch(updateUserInfo(customer));
  dispatch(updateTokenFCM('push-1'));
  dispatch(updateChatListAction([{ id: 7, last_message: 'またお越しください' }]));
  return customer;
}

async function arrived(path: string) {
  for (let tries = 0; tries < 200; tries++) {
    const found = await backend.requests(path);
    if (found.length > 0) return found;
  }
  return [];
}

describe('logout', () => {
  it('tells the server who has left, though the app forgets it at once', async () => {
    const customer = await signIn();
    RuntimeFlags.flagHiddenPopupCms = true;
    RuntimeFlags.cacheMessagesError = { 7: [] };

    onPressLogout();

    const { auth, chat, search } = getState();
    expect(auth).toEqual({ userInfo: null });
    expect(chat.chatList).toEqual([]);
    expect(search.tokenFCM).toBe('push-1');
    expect(RuntimeFlags).toMatchObject({
      flagHiddenPopupCms: false,
      onPressLogout: true,
      cacheMessagesError: {},
    });

    const [removal] = await arrived(REMOVAL);
    expect(removal.headers['x-velmora-token']).toBe(customer.access_token);
    expect(JSON.stringify(removal.body)).toContain(String(customer.customer_id));
    expect(JSON.stringify(removal.body)).toContain('push-1');

    jest.advanceTimersByTime(1999);
    expect(reset).toHaveBeenCalledTimes(1);
    expect(RuntimeFlags.onPressLogout).toBe(true);
    jest.advanceTimersByTime(1);
    expect(RuntimeFlags.onPressLogout).toBe(false);
  });

  it.each([
    ['somebody else', false],
    ['the same customer', true],
  ])('without a connection is told once there is one, not if %s is back', async (_, isBack) => {
    const customer = await signIn();
    await backend.next(REMOVAL, { fail: 'cut' });
    onPressLogout();
    await arrived(REMOVAL);
    await new Promise(setImmediate);

    dispatch(updateUserInfo(isBack ? customer : { customer_id: 'next' }));
    await finishLeaving();
    await finishLeaving();
    const removals = await backend.requests(REMOVAL);
    expect(removals).toHaveLength(isBack ? 1 : 2);
    expect(removals.at(-1)?.headers['x-velmora-token']).toBe(customer.access_token);
  });

  it('is not asked for again when the removal itself finds the session ended', async () => {
    await signIn();
    await backend.switch({ endSession: true });

    onPressLogout();
    await arrived(REMOVAL);
    // One more round trip, for the refusal to be back.
    await backend.requests();
    jest.runAllTimers();

    expect(showText).not.toHaveBeenCalled();
  });
});

it('an ended session is told in an alert that only its button closes', async () => {
  const meetEnd = async () => {
    await getUserInformation(90001);
    jest.runAllTimers();
    return showText.mock.calls.length;
  };
  await signIn();
  await backend.switch({ endSession: true });
  shown.mockReturnValue(1);
  expect(await meetEnd()).toBe(1);
  expect(await meetEnd()).toBe(1);
  // Another popup has taken its place.
  shown.mockReturnValue(2);
  expect(await meetEnd()).toBe(2);

  const [alert] = showText.mock.calls[0];
  expect(alert).toMatchObject({ buttons: ['OK'], dismissFromBackground: false, showClose: false });
  alert.callback('OK');
  shown.mockReturnValue(undefined);
  expect(getState().auth.userInfo).toBeNull();
  // A refusal that was under way.
  ports.sessionExpired?.();
  expect(showText).toHaveBeenCalledTimes(2);
});
