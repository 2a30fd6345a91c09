import { addDocument } from '@/platform/documentStore';
import { Environment } from '@/resources/environment';

import { doInsertOneDataToFireStore, logFireStoreWithCollections } from './remoteLog';

jest.mock('@/platform/documentStore', () => ({ addDocument: jest.fn() }));
const add = jest.mocked(addDocument);

jest.spyOn(Environment, 'LOG_STORE_PRODUCTION', 'get').mockReturnValue('production');
jest.spyOn(Environment, 'LOG_STORE_DEVELOPMENT', 'get').mockReturnValue('development');

it.each([
  ['1', 'production'],
  ['true', 'development'],
  ['0', 'development'],
  ['', 'development'],
])('a build whose production flag is "%s" writes to the %s project', async (flag, project) => {
  jest.spyOn(Environment, 'IS_PRODUCTION', 'get').mockReturnValue(flag);
  await doInsertOneDataToFireStore('log_screen_coupons', { time: 'now' });
  expect(add).toHaveBeenLastCalledWith(project, 'log_screen_coupons', { time: 'now' });
});

it('a document that can not be written disturbs nobody', async () => {
  add.mockRejectedValue(new Error('offline'));
  await expect(logFireStoreWithCollections('log_screen_coupons', {})).resolves.toBeUndefined();
});
