import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { field, press } from './hands';

after(closeBrowser);

test('a member changes address, password, phone number and preferences, and leaves', async () => {
  const { page, control, errors, close } = await openApp({ customer: 'plain' });
  const code = async (kind: 'mails' | 'texts') => {
    const sent = (await control('messages')) as Record<typeof kind, { code: string }[]>;
    return sent[kind].at(-1)!.code;
  };
  await press(page, 'マイページ');
  await page.getByRole('button', { name: /^お客様情報/ }).click();
  await page.getByText('強さ加減は都度聞いてほしい').click();
  await press(page, '保存');
  await page.getByText('特になし').waitFor();

  await page.getByRole('button', { name: /^アカウント設定/ }).click();
  await press(page, '会員情報の確認・変更');
  await field(page, 'メールアドレス').fill('hana@example.jp');
  await field(page, 'パスワード').fill('brandnew9');
  await field(page, 'パスワードを再入力').fill('brandnew9');
  await press(page, '保存する');
  await press(page, 'OK');
  await field(page, '認証コード').fill(await code('mails'));
  await press(page, '送信する');
  await press(page, 'OK');
  await page.getByRole('button', { name: /^電話番号/ }).click();
  await field(page, '電話番号').fill('08011112222');
  await press(page, '完了');
  await press(page, '送信 する');
  // It comes once the message with the code has gone out.
  await field(page, '認証コード').waitFor();
  await field(page, '認証コード').fill(await code('texts'));
  await press(page, '送信');
  await page.getByRole('button', { name: '電話番号 08011112222' }).waitFor();
  assert.equal(await field(page, 'メールアドレス').inputValue(), 'hana@example.jp');

  await press(page, '退会手続きをする');
  await page.getByRole('checkbox', { name: '店舗が遠くて行けなくなった' }).click();
  await press(page, '退会する');
  await press(page, 'はい');
  await press(page, '戻る');
  await page.getByText('ゲスト').first().waitFor();
  const left = await page.evaluate(() => JSON.stringify({ ...localStorage }));
  assert.doesNotMatch(left, /hana@example\.jp|08011112222|ハナコ/);
  assert.deepEqual(errors, []);
  await close();
});
