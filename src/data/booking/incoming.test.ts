import { setNow } from '@/platform/clock';

import { getListInComing } from './incoming';

describe('reservations to check in', () => {
  const at = (start_datetime: string, reservation_status = 'RESERVED') => ({
    start_datetime,
    reservation_status,
  });

  it.each([
    ['2027-01-06 10:17:59', true, true],
    ['2027-01-06 10:18:00', false, true],
    ['2027-01-06 09:51:01', true, true],
    ['2027-01-06 09:51:00', false, false],
    ['2027-01-07 10:00:00', false, true],
    ['', false, false],
  ])('one that starts at %s: in the window %s, coming %s', (start, isInWindow, isComing) => {
    setNow('2027-01-06T10:02:00');
    expect(getListInComing([at(start)])).toHaveLength(isInWindow ? 1 : 0);
    expect(getListInComing([at(start)], false)).toHaveLength(isComing ? 1 : 0);
  });

  it('leaves out one that is no longer live, unless all are wanted', () => {
    const done = [at('2027-01-06 10:02:00', 'CANCELLED')];
    expect(getListInComing(done)).toEqual([]);
    expect(getListInComing(done, true, true)).toBe(done);
    expect(getListInComing(null)).toEqual([]);
  });
});
