import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

test('a member marks a therapist as favourite and books them from the home', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain', flags: { status: 0 } });
  await press(page, 'セラピストランキング');
  await page.getByRole('tab', { name: '近隣店舗' }).click();
  await press(page, 'お気に入り 松田');
  await press(page, '戻る');

  await page
    .getByRole('button', { name: /から予約 松田$/ })
    .first()
    .click();
  await press(page, 'OK');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText('松田').last().waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('the first of the ranking is booked on the week calendar', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  await press(page, 'セラピストランキング');
  const reserve = page.getByRole('button', { name: / 予約$/ }).first();
  const name = (await reserve.getAttribute('aria-label'))!.replace(' 予約', '');
  await reserve.click();
  await page.getByText(name).last().waitFor();
  await page
    .getByRole('button', { name: /^1月\d+日 \d\d:\d\d / })
    .first()
    .click();
  await page
    .getByRole('button', { name: /^\d\d:\d\d/ })
    .last()
    .click();
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await page.getByText(name).last().waitFor();
  assert.deepEqual(errors, []);
  await close();
});
