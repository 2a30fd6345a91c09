import { get } from '@/data/api/request';
import '@/data/store/store';

import { backend } from './backend';

test.each([
  ['of its own', undefined, 200],
  ['that was set', { body: { late: true } }, 200],
  ['that is a refusal', { status: 400, body: {} }, 400],
  ['that is cut', { fail: 'cut' }, 'none'],
] as const)('an answer %s waits until the test lets it go', async (_, answer, status) => {
  const release = await backend.hold('prefs.json', answer);
  const ended: unknown[] = [];
  const ask = () =>
    get('api/v2/prefs.json').then(
      (one) => ended.push(one?.status),
      (one) => ended.push(one.status ?? 'none'),
    );
  void ask();
  while ((await backend.requests('prefs.json')).length === 0);
  await ask();
  expect(ended).toEqual([200]);
  await release();
  expect(ended).toEqual([200, status]);
});
