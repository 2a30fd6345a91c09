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

  await press(page, '購入金額を確定する');
  await press(page, '決済する');
  await provider.getByText('支払う').click();
  await page.getByText('ギフトカードの購入が完了しました。').waitFor();
  assert.ok(await page.getByText('10,000 円').last().isVisible());
  await close();
});
