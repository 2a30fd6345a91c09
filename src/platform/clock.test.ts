import { every, now, setNow, shiftClock } from './clock';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a stopped clock can be moved, and runs on when let go', () => {
  setNow('2027-01-06T10:02');
  jest.advanceTimersByTime(5000);
  expect(now()).toEqual(new Date('2027-01-06T10:02'));
  shiftClock(60000);
  expect(now()).toEqual(new Date('2027-01-06T10:03'));
  setNow(null);
  expect(now().getTime()).toBe(Date.now());
});

test('a repeating call follows both time and the moved clock', () => {
  const callback = jest.fn();
  const stop = every(300000, callback);
  shiftClock(299999);
  expect(callback).toHaveBeenCalledTimes(0);
  shiftClock(1);
  expect(callback).toHaveBeenCalledTimes(1);
  shiftClock(24 * 3600000);
  expect(callback).toHaveBeenCalledTimes(2);
  jest.advanceTimersByTime(300000);
  expect(callback).toHaveBeenCalledTimes(3);
  setNow('2020-01-01T00:00');
  shiftClock(300000);
  expect(callback).toHaveBeenCalledTimes(4);
  stop();
  shiftClock(300000);
  jest.advanceTimersByTime(300000);
  expect(callback).toHaveBeenCalledTimes(4);
});
