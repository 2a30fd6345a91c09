import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

async function close(page: Page) {
  // Nobody reads faster.
  await page.waitForTimeout(400);
  await page.getByRole('button', { name: '閉じる' }).last().click();
}

test('a start tells everything once, in its order', async () => {
  const app = await openApp({
    // Shops have written to this one.
    customer: 'royal',
    flags: { popups: true, marathon: true },
    onPage: async (page) => {
      const answer = (path: string, data: unknown) =>
        page.route(new RegExp(path), (route) => route.fulfill({ json: { data } }));
      await answer('get_setting_data', 1);
      await answer('get_popup_reservation_waiting', [{ id: 1, shop_name: '上野店' }]);
    },
  });
  const { page, errors } = app;
  await page.getByText('施術はいかがでしたか？').waitFor();
  await close(page);
  await page.getByRole('img', { name: 'ご来店スタンプ' }).waitFor();
  await close(page);
  for (const name of ['詳しく見る', 'ちょうどよい', 'アンケートに答える']) {
    await page.getByRole('button', { name }).waitFor();
    await close(page);
  }
  await press(page, 'あとで見る');
  await page.getByText('上野店').waitFor();
  await close(page);

  await page.getByRole('tab', { name: '予約履歴' }).click();
  await page.getByRole('tab', { name: 'ホーム' }).click();
  await page.waitForTimeout(1500);
  assert.equal(await page.getByTestId('popup').count(), 0);
  assert.deepEqual(errors, []);
  await app.close();
});

test('a popup leads to its questionnaire, and nothing disturbs the answers', async () => {
  const app = await openApp({ customer: 'royal', flags: { popups: true } });
  const { page, errors } = app;
  for (const name of ['詳しく見る', 'ちょうどよい']) {
    await page.getByRole('button', { name }).waitFor();
    await close(page);
  }
  await page.getByRole('button', { name: 'アンケートに答える' }).waitFor();
  await page.waitForTimeout(400);
  await page.getByRole('button', { name: 'アンケートに答える' }).click();
  await press(page, '回答を選択してください');
  await page.getByRole('radio', { name: 'SNS' }).click();
  const next = async (number: number) => {
    // A second press right after the first does nothing.
    await page.waitForTimeout(500);
    await press(page, '次へ');
    await page.getByText(`${number} / 5`).waitFor();
  };
  await next(2);
  await page.getByRole('radio', { name: 'その他' }).click();
  await page.getByRole('textbox', { name: 'その他' }).fill('駅の広告');
  for (const number of [3, 4, 5]) await next(number);
  await page.waitForTimeout(500);
  await press(page, '回答');
  await page.getByText('アンケート完了').waitFor();
  await press(page, 'ホーム画面に戻る');
  // What else there was to tell has waited.
  await page.getByText('新着メッセージ').waitFor();
  assert.deepEqual(errors, []);
  await app.close();
});

test('a member enters the bingo and wins its first reward', async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, errors } = app;
  await press(page, 'ビンゴ');
  await press(page, 'エントリーする');
  await page.getByText('エントリーが完了しました。').waitFor();
  await press(page, 'OK');
  await page.getByText('獲得済み').waitFor();
  await press(page, '戻る');
  await press(page, 'ビンゴ');
  await page.getByText(/期間限定ポイント100pt（有効期限/).waitFor();
  await press(page, 'OK');
  assert.deepEqual(errors, []);
  await app.close();
});
