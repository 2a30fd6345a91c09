import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

test('a gift card is not paid for at first, and then it is', async () => {
  const { page, control, close } = await openApp({ customer: 'plain' });
  await control('switch', { payments: { late: 0 } });
  const provider = page.frameLocator('iframe').last();
  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, 'ギフトカードを購入する');
  await page.getByLabel('10,000円').click();

  await press(page, '購入金額を確定する');
  await press(page, '決済する');
  await provider.getByText('キャンセル').click();
  await page.getByText('決済がキャンセルされました。').waitFor();
  await press(page, 'OK');

  // PayPay might still be at work.
  await press(page, '購入金額を確定する');
  await press(page, 'もう一度支払う');
  await press(page, '決済する');
  await provider.getByText('支払う').click();
  await page.getByText('ギフトカードの購入が完了しました。').waitFor();
  assert.ok(await page.getByText('10,000 円').last().isVisible());
  await close();
});

test('a gift card is bought with a card typed in, and points with the registered one', async () => {
  const { page, errors, close } = await openApp({ customer: 'treated' });
  const provider = page.frameLocator('iframe').last();
  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, 'ギフトカードを購入する');
  await page.getByLabel('10,000円').click();
  await press(page, '購入金額を確定する');
  await page.getByText('クレジットカードを登録せずに決済').click();
  await provider.getByRole('button', { name: '支払う' }).click();
  await page.clock.runFor(4000);
  await page.getByText('ギフトカードの購入が完了しました。').waitFor();
  await press(page, '戻る');

  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, 'チャージポイントを購入する');
  await page.getByLabel('10,000円').click();
  await press(page, '購入金額を確定する');
  await page.getByRole('radio', { name: /^登録済みのクレジットカード/ }).click();
  await press(page, '決済する');
  await provider.getByText('認証する').click();
  await page.clock.runFor(4000);
  await page.getByText('チャージポイントの購入が完了しました。').waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('who leaves PayPay while it is still at work pays once', async () => {
  const { page, control, address, close } = await openApp({ customer: 'plain' });
  await control('switch', { payments: { late: 0 } });
  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, 'ギフトカードを購入する');
  await page.getByLabel('10,000円').click();
  await press(page, '購入金額を確定する');
  await press(page, '決済する');
  const pay = await page.frameLocator('iframe').last().getByText('支払う').getAttribute('href');
  await press(page, '戻る');
  await page.getByText('お支払いが完了していません。').waitFor();
  await press(page, 'OK');
  await fetch(new URL(pay!, address));

  await press(page, '購入金額を確定する');
  await page.getByText(/^前回のお支払いが完了していました。/).waitFor();
  await press(page, 'OK');
  assert.ok(await page.getByText('ギフトカードの購入が完了しました。').isVisible());
  await close();
});

test('who has paid while the app was closed hears of it at the next start', async () => {
  const { page, address, close } = await openApp({ customer: 'plain' });
  await page.getByRole('tab', { name: '回数券/ギフト購入' }).click();
  await press(page, 'ギフトカードを購入する');
  await page.getByLabel('15,000円').click();
  await press(page, '購入金額を確定する');
  await press(page, '決済する');
  const pay = page.frameLocator('iframe').last().getByText('支払う');
  const target = new URL((await pay.getAttribute('href'))!, address);
  await page.goto('about:blank');
  await fetch(target);

  await page.goto(`${address}/?link=tovaku://`);
  await page.getByText('お支払いは完了しました。購入一覧をご確認ください。').waitFor();
  await press(page, '確認する');
  // Both tabs of the list have it.
  await page.getByText('15,000pt').first().waitFor();
  await close();
});
