import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, turnTo } from './hands';

after(closeBrowser);

test('a guest books with a code that came by text message', async () => {
  const { page, control, errors, close } = await openApp();
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  await page.getByLabel('携帯電話番号').fill('09012345678');
  await turnTo(page, '生まれた年 ----', '2024');
  await turnTo(page, '生まれた月 --', '5');
  await page.getByRole('button', { name: 'ログインせずに予約する' }).click();

  await page.getByText('09012345678 宛に認証コードを送信しました。').waitFor();
  const { texts } = (await control('messages')) as { texts: { to: string; code: string }[] };
  assert.equal(texts[0].to, '09012345678');
  await page.keyboard.type(texts[0].code);
  await page.getByText('ご予約が確定しました').waitFor();

  assert.deepEqual(errors, []);
  await close();
});
