import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

test('a member finds a past visit, sees what it cost and books the same again', async () => {
  const { page, errors, hold, close } = await openApp({ customer: 'plain' });
  await page.getByRole('tab', { name: '予約履歴' }).click();
  await page.getByText('現在ご予約がありません').waitFor();
  await page.getByRole('button', { name: '新宿西口店 詳細' }).first().click();
  await page.getByText('料金合計').waitFor();
  await page.getByText('4,280円').waitFor();
  await press(page, '完了');

  await page.getByRole('button', { name: '新宿西口店 同じ条件で再予約' }).first().click();
  await page.getByRole('button', { name: '1月8日 15:00' }).click();
  await page.getByRole('button', { name: '15:15' }).click();
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await press(page, '延長しない');
  await press(page, '完了');

  // The reservation doesn't wait for the visits.
  await hold('orders/get_order_history');
  await page.getByRole('tab', { name: '予約履歴' }).click();
  await page.getByText('これからのご予約(1)').first().waitFor();
  await press(page, '新宿西口店 予約の変更・キャンセル');
  await page.getByText('石田').last().waitFor();
  assert.deepEqual(errors, []);
  await close();
});
