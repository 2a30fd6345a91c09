import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { signIns } from '../backend/customers';
import { closeBrowser, openApp, type OpenedApp } from './browser';
import { field, press } from './hands';

after(closeBrowser);

type Messages = Record<'mails' | 'texts', { to: string; code: string }[]>;

/** At the login, as someone who asked for my page. */
const openLogin = () =>
  openApp({ query: '?link=velmora://a?state=info', flags: { flag_show_coach_mask: 0 } });

const lastCode = async ({ control }: OpenedApp, kind: keyof Messages) => {
  const messages = (await control('messages')) as Messages;
  return messages[kind].at(-1)!.code;
};

async function finish(app: OpenedApp, kind: keyof Messages) {
  const { page, close, errors } = app;
  await field(page, '認証コード').fill(await lastCode(app, kind));
  await press(page, '送信');
  await page.getByText('会員登録完了').waitFor();
  await press(page, 'ログイン');
  await page.getByText('会員登録完了').waitFor({ state: 'detached' });
  await page.reload();
  await page.getByText('レギュラー会員').first().waitFor();
  assert.deepEqual(errors, []);
  await close();
}

test('a new member answers the questionnaire, types the code and stays signed in', async () => {
  const app = await openLogin();
  const { page } = app;
  await press(page, '新規会員登録');
  await field(page, 'フリガナ（姓)').fill('タナカ');
  await field(page, 'フリガナ（名)').fill('ミドリ');
  await page.getByRole('radio', { name: '女性' }).click();
  await page.getByRole('button', { name: /^生まれた月/ }).click();
  await page.getByText('4', { exact: true }).last().click();
  await page.getByRole('button', { name: '生まれた月 4' }).waitFor();
  await press(page, '完了');
  await field(page, '電話番号').fill('090-5555-7777');
  await field(page, 'メールアドレス').fill('midori@example.com');
  await field(page, 'パスワード').fill('abcd1234');
  await field(page, 'パスワードを再入力').fill('abcd1234');
  await press(page, '回答を選択してください');
  await page.getByRole('radio', { name: 'SNS' }).click();
  await page.getByRole('radio', { name: 'その他' }).click();
  await page.getByRole('textbox', { name: 'その他' }).fill('友人と行けるから');
  await press(page, '確認画面へ');

  await page.getByText('1970-04').waitFor();
  await page.getByText('友人と行けるから').last().waitFor();
  await press(page, '登録する');
  await field(page, '認証コード').waitFor();
  await finish(app, 'mails');
});

test('a card holder becomes an app member by a text message', async () => {
  const app = await openLogin();
  const { page } = app;
  await press(page, 'カード会員からアプリ会員への切替');
  await field(page, 'メンバーズカードNo.').fill('2780-0555-00001');
  await field(page, '店舗で登録した電話番号').fill('080-1111-2222');
  await press(page, '認証する');
  await field(page, '【確認】パスワード').fill('abcd1234');
  await field(page, 'パスワード').fill('abcd1234');
  await field(page, 'メールアドレス').fill('yuko@example.com');
  await press(page, '認証する');

  await press(page, 'SMS認証をする場合はこちら');
  await field(page, '例）09000001111').fill('08011112222');
  await press(page, '次へ');
  await press(page, '送信する');
  await page.getByText('■SMS認証').waitFor();
  await finish(app, 'texts');
});

test('a forgotten address is found by a text message and stands in the login', async () => {
  const app = await openLogin();
  const { page, close } = app;
  await press(page, 'ログインできない方はこちら');
  await page.getByRole('button', { name: '登録したメールアドレスを忘れた' }).click();
  await press(page, '登録メールアドレスを確認する');
  await field(page, '【必須】電話番号').fill('09012345601');
  await page.getByRole('button', { name: /^生まれた年/ }).click();
  for (const year of ['1973', '1976', '1979', '1980']) {
    await page.getByText(year, { exact: true }).last().click();
    await page.getByRole('button', { name: `生まれた年 ${year}` }).waitFor();
  }
  await press(page, '完了');
  await page.getByTestId('wheel').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /^生まれた月/ }).click();
  await page.getByText('4', { exact: true }).last().click();
  await page.getByRole('button', { name: '生まれた月 4' }).waitFor();
  await press(page, '完了');
  await page.getByTestId('wheel').waitFor({ state: 'detached' });
  await press(page, '送信する');
  await page.getByRole('dialog').getByRole('button', { name: '送信する' }).click();

  await field(page, '４桁のコード').waitFor();
  await field(page, '４桁のコード').fill(await lastCode(app, 'texts'));
  await press(page, '送信する');
  await page.getByText(signIns.plain.email).waitFor();
  await press(page, 'ログイン画面へ進む');
  assert.equal(await field(page, 'メールアドレス').inputValue(), signIns.plain.email);
  await close();
});
