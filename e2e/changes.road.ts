import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { signIns } from '../backend/customers';
import { chosenTime } from '../src/testing/booking';
import { closeBrowser, openApp, type OpenedApp } from './browser';

after(closeBrowser);

/** A reservation that the customer has made somewhere else. */
async function bookForTwo({ address, control }: OpenedApp): Promise<number> {
  const { access_token } = (await control('login', signIns.plain)) as { access_token: string };
  const answer = await fetch(`${address}/api/v2/reservations/confirm_booking.json`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'X-Velmora-Token': access_token },
    body: JSON.stringify(chosenTime(2).dataApiConfirmBooking),
  });
  return (await answer.json()).reservations[0].id;
}

test("message and companion's card stay in the reservation, also after a restart", async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, control, errors, close } = app;
  const link = `/launch_app?state=complete&app_member=1&reservation_id=${await bookForTwo(app)}`;
  const home = page.getByText(/現在の予約内容/);
  const message = page.getByRole('textbox', { name: 'お店への連絡事項' });
  const save = page.getByRole('button', { name: '保存する' });
  await home.waitFor();
  await control('switch', { link });

  await message.fill('少し遅れます');
  await save.click();
  await page.getByRole('button', { name: /^同行者様1.*変更$/ }).click();
  await page.getByRole('textbox', { name: 'メンバーズカードNo. (半角数字)' }).fill('2780055500001');
  await page.getByRole('textbox', { name: 'お電話番号下4桁(半角数字)' }).fill('2222');
  await page.getByRole('button', { name: '登録' }).click();
  await page.getByText('2780 0555 00001').waitFor();

  await page.reload();
  await home.waitFor();
  await control('switch', { link });
  await page.getByText('2780 0555 00001').waitFor();
  assert.equal(await message.inputValue(), '少し遅れます');
  assert.equal(await save.isDisabled(), true);
  assert.deepEqual(errors, []);
  await close();
});
