import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { signIns } from '../backend/customers';
import { closeBrowser, openApp } from './browser';
import { chooseMenu } from './hands';

after(closeBrowser);

const { email, password } = signIns.plain;

/** Screens below stay drawn, unseen. */
const field = (page: Page, label: string) =>
  page.getByLabel(label, { exact: true }).filter({ visible: true });
const press = (page: Page, name: string) =>
  page.getByRole('button', { name }).filter({ visible: true }).first().click();

async function logIn(page: Page) {
  await field(page, 'メールアドレス').fill(email);
  await field(page, 'パスワード').fill(password);
  await press(page, 'ログインする');
}

test('a login on the way to a booking leads back to it, and lasts', async () => {
  const { page, address, close } = await openApp({ flags: { flag_show_coach_mask: 0 } });
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  const time = await page.getByText(/^2027\/01\/06 \d\d:\d\d$/).textContent();
  await press(page, 'ログインして予約する');
  await logIn(page);

  await page.getByRole('button', { name: '注意事項に同意して予約する' }).waitFor();
  assert.equal(
    await page
      .getByText(/^2027\/01\/06 \d\d:\d\d$/)
      .last()
      .textContent(),
    time,
  );
  assert.equal(await field(page, 'パスワード').count(), 0);
  assert.equal(page.url(), `${address}/`);

  await page.reload();
  await page.getByText('レギュラー会員').first().waitFor();
  await close();
});

test('a forgotten password is replaced by way of a mail, and the login leads on', async () => {
  const { page, control, close } = await openApp({ query: '?link=velmora://a?state=info' });
  await press(page, 'ログインできない方はこちら');
  await press(page, 'パスワードを再設定する');
  await page.getByText('パスワード再発行').waitFor();
  await field(page, 'メールアドレス').fill(email);
  await press(page, '送信する');

  await field(page, '認証コード').waitFor();
  const { mails } = (await control('messages')) as { mails: { code: string }[] };
  await field(page, '認証コード').fill(mails[0].code);
  await press(page, '送信する');
  await field(page, '【確認】パスワード').fill('brandnew9');
  await field(page, 'パスワード').fill('brandnew9');
  await press(page, '送信する');
  await page.getByText('新しいパスワードを登録しました。').waitFor();
  await press(page, 'ログイン');
  await page.getByRole('heading', { name: '会員情報の確認・変更' }).waitFor();
  await close();
});
