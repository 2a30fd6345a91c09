import { get, request } from '@/data/api/request';
import '@/data/store/store';
import { trackRejections } from '@/platform/rejections';
import { backend } from '@/testing/backend';

import { reportUnhandledFailures } from './unhandledFailures';

jest.mock('@/platform/rejections', () => ({ trackRejections: jest.fn() }));

const PATH = 'customers/auth.json';
const printed = jest.spyOn(console, 'error').mockImplementation(() => undefined);

function report(error: unknown) {
  printed.mockClear();
  reportUnhandledFailures();
  jest.mocked(trackRejections).mock.lastCall?.[0].onUnhandled(7, error);
  return printed.mock.calls;
}

test('an error is written with its stack and that of its cause', () => {
  const cause = new Error('inner');
  const error = new Error('outer', { cause });
  expect(report(error)).toEqual([
    ['[promise][unhandled] id=7', error],
    [`[promise][stack] id=7\n${error.stack}`],
    [`[promise][cause-stack] id=7\n${cause.stack}`],
  ]);
  expect(report(undefined)).toEqual([['[promise][unhandled] id=7', undefined]]);
});

test.each([
  ['refused', { status: 400 }],
  ['cut', { fail: 'cut' as const }],
  ['cancelled', { fail: 'none' as const }],
])('a %s request tells no phone number and no token', async (way, answer) => {
  await backend.next(PATH, answer);
  const call = get(`/api/v2/${PATH}?phone_no=09012345678`, { token: 'at-1' }).catch((e) => e);
  if (way === 'cancelled') request.cancelAllRequests();
  const lines = report(await call);
  expect(lines).toHaveLength(1);
  expect(JSON.stringify(lines)).toContain(PATH);
  expect(JSON.stringify(lines)).not.toMatch(/090|at-1/);
});
