import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { cameraSeeing } from './camera';
import { bookElsewhere, press } from './hands';

after(closeBrowser);

const CODE = 'https://shop.example/?shop=1301';

test("a customer checks in with the shop's code, ten minutes before but not twenty", async () => {
  const app = await openApp({
    customer: 'plain',
    at: '2027-01-07T14:40:00+09:00',
    ...(await cameraSeeing(CODE)),
  });
  const { page, errors, close } = app;
  await bookElsewhere(app, 1);
  await page.reload();

  await press(page, 'スマート チェックイン');
  await page.getByText('ご予約15分前からチェックインができます。').waitFor();
  await press(page, 'OK');

  await page.clock.fastForward('10:00');
  await press(page, 'スマート チェックイン');
  const checkIn = page.frameLocator('iframe');
  await checkIn.getByText('新宿西口店の受付にチェックインします。').waitFor();
  await checkIn.getByText('完了する').click();
  await page.getByRole('tab', { name: 'ホーム', selected: true }).waitFor();
  assert.equal(await page.locator('iframe').count(), 0);
  assert.deepEqual(errors, []);
  await close();
});
