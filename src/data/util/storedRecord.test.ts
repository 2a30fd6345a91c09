import {
  clearVerifiedBookingCacheFromStorage,
  getVerifiedBookingCacheFromStorage,
  setVerifiedBookingCacheFromStorageToStorage,
} from '@/data/booking/verifiedBooking';
import {
  getMessageChatErrorFromStorage,
  setMessageChatErrorToStorage,
} from '@/data/session/unsentMessages';
import { keyValueStore } from '@/platform/keyValueStore';

import { RuntimeFlags } from './runtimeFlags';

it('keeps unsent messages and the proof of a guest apart', async () => {
  expect(await getMessageChatErrorFromStorage()).toEqual({});
  await setMessageChatErrorToStorage({ 7: [] });
  await setVerifiedBookingCacheFromStorageToStorage({ phone_no: '09012345678', timeStamp: 5 });

  expect(RuntimeFlags.cacheMessagesError).toEqual({ 7: [] });
  expect(await getMessageChatErrorFromStorage()).toEqual({ 7: [] });
  expect(await getVerifiedBookingCacheFromStorage()).toEqual({
    phone_no: '09012345678',
    timeStamp: 5,
  });
  await clearVerifiedBookingCacheFromStorage();
  expect(await getVerifiedBookingCacheFromStorage()).toEqual({});
});

it('knows that nothing an earlier run has left is still on its way', async () => {
  const typed = { id: 'a', type: 0 };
  await keyValueStore.set(
    '@CHAT_MESSAGE_ERROR',
    JSON.stringify({ 7: [typed, { id: 'b', type: 1 }], 8: 'damaged' }),
  );
  expect(await getMessageChatErrorFromStorage()).toEqual({ 7: [{ ...typed, sendFail: true }] });
});

it.each(['{"email":', 'null', '"text"'])('reads %s as nothing stored', async (damaged) => {
  await keyValueStore.set('@VERIFIED_BOOKING_CACHE', damaged);
  expect(await getVerifiedBookingCacheFromStorage()).toEqual({});
});

it('goes on when nothing can be stored', async () => {
  jest.spyOn(keyValueStore, 'set').mockRejectedValueOnce(new Error('full'));
  await setMessageChatErrorToStorage({ 8: [] });
  expect(RuntimeFlags.cacheMessagesError).toEqual({ 8: [] });
});

it('waits only a moment for a storage that does not answer', async () => {
  jest.useFakeTimers();
  jest.spyOn(keyValueStore, 'get').mockReturnValueOnce(new Promise(() => undefined));
  jest.spyOn(keyValueStore, 'set').mockReturnValueOnce(new Promise(() => undefined));
  const both = Promise.all([
    getVerifiedBookingCacheFromStorage(),
    setVerifiedBookingCacheFromStorageToStorage({ timeStamp: 5 }),
  ]);
  await jest.advanceTimersByTimeAsync(3000);
  expect(await both).toEqual([{}, undefined]);
  jest.useRealTimers();
});
