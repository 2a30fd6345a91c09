import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { field, giveTicket, press } from './hands';

after(closeBrowser);

test('a ticket is taken from its link with the password of its giver', async () => {
  const app = await openApp({ customer: 'royal' });
  const { page, control, errors, close } = app;
  // The app listens to links once it has registered for push messages.
  await page.waitForFunction(() => localStorage.getItem('root.search')?.includes('"browser"'));
  await control('switch', { link: await giveTicket(app, '4711') });

  await page.getByText('回数券が届きました', { exact: false }).waitFor();
  await field(page, '受け取りパスワード').fill('4710');
  await press(page, 'OK');
  await press(page, 'パスワード入力画面へ戻る');
  await field(page, '受け取りパスワード').fill('4711');
  await press(page, 'OK');
  await page.getByText('受け取り完了').waitFor();
  await press(page, 'OK');
  await page.getByText('施術回数券 60分').first().waitFor();
  assert.equal(errors.filter((error) => !error.includes('400')).length, 0);
  await close();
});
