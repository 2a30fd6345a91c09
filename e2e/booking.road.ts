/*
 * Books through the app's own screens and checks what a customer sees when all goes well, when an
 * answer is lost, when others are faster and when new terms have to be accepted first. Each test
 * has a backend of its own, so bookings in one do not take times from another. `control` and
 * direct requests to that backend create the situations that the page alone could not bring about.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { signIns } from '../backend/customers';
import type { Arrived } from '../backend/switches';
import { closeBrowser, openApp, type OpenedApp } from './browser';
import { chooseMenu, clickAgain, press } from './hands';

after(closeBrowser);

/** From the home to the confirmation of a time at a shop. */
async function choose(page: Page, time: string) {
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByRole('button', { name: '渋谷道玄坂店' }).first().click();
  await page.getByRole('heading', { name: '渋谷道玄坂店' }).first().waitFor();
  await press(page, 'カレンダー予約');
  // The time is only a part of the button's name, hence a pattern and not the exact text.
  await page.getByRole('button', { name: new RegExp(time) }).click();
  await press(page, 'メニュー選択画面へ進む');
  await chooseMenu(page);
}

test('a member books a time on the calendar, finds it on the home and cancels it', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  await choose(page, '15:15');
  // Whoever has clicked twice to come here has not booked yet.
  await page.getByRole('button', { name: '注意事項に同意して予約する' }).waitFor();
  await clickAgain(page);
  // Kept from the confirmation, to be compared with the total after booking. Hidden screens may
  // hold prices too, so only visible ones count.
  const price = await page
    .getByText(/^[\d,]+ ?円$/)
    .filter({ visible: true })
    .first()
    .innerText();
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  // Brings both spellings to one form: "6,600 円" is stripped to "6600" and becomes "6,600". It
  // sets a single comma, which is enough below a million.
  const amount = price.replace(/\D/g, '').replace(/(\d)(\d{3})$/, '$1,$2');
  await page.getByText(`合計金額 ${amount}円`).waitFor();

  await press(page, '延長しない');
  // Waiting starts before the press, as a download that begins at once would otherwise be missed.
  const calendarEntry = page.waitForEvent('download');
  await page.getByRole('button', { name: /カレンダーに/ }).click();
  assert.match((await calendarEntry).suggestedFilename(), /\.ics$/);

  await press(page, '完了');
  await page.getByText('本日 15:15~16:15').waitFor();
  // The label may break across lines, so the pattern allows white space inside it.
  await page.getByRole('button', { name: /変更・\s*キャンセル/ }).click();
  await page.getByRole('button', { name: /ご予約を\s*キャンセルする/ }).click();
  await press(page, 'はい');
  await page.getByText('ご予約をキャンセルしました').waitFor();
  await press(page, '完了');
  await page.getByText('あなたへのおすすめ').waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('a booking whose answer is lost on the way is made once, and so is its cancellation', async () => {
  const { page, control, close } = await openApp({ customer: 'plain' });
  // Applies to the next answer of the path, so it has to be set right before the press that sends
  // the request. The page gets a 502 with HTML where it expects JSON.
  const lose = (path: string) =>
    control('next', { path, status: 502, html: '<h1>Bad Gateway</h1>', isDone: true });
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  await page.getByText('ご予約内容の確認').waitFor();
  await lose('reservations/confirm_booking.json');
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();

  await lose('reservations/reservation_cancel');
  await press(page, '延長しない');
  await page.getByRole('button', { name: /ご予約を\s*キャンセルする/ }).click();
  await press(page, 'はい');
  await page.getByText('ご予約をキャンセルしました').waitFor();
  // Asks the backend what really arrived, since the screens alone would not show a booking sent
  // twice. One booking and one cancellation make 2; a repeat of either would make 3.
  const sent = ((await control('requests')) as Arrived[]).filter(({ path }) =>
    /confirm_booking|reservation_cancel/.test(path),
  );
  assert.equal(sent.length, 2);
  await close();
});

/** Others book the time at the shop until nobody there is free. */
async function takeAll({ address, control }: OpenedApp, date: string, time: string) {
  // Signs in as another customer than the page's, with a token used only for these requests.
  const { access_token } = (await control('login', signIns.royal)) as { access_token: string };
  const body = {
    shop_id: 41,
    shop_no: '1301',
    target_date: date,
    reservation_start_time: time,
    treatment_minutes: 60,
    max_pax: 1,
    reservations: [{ nomination_type: 'NONE', product_ids: { 23101: '23101060' } }],
  };
  let answer: Response;
  // Each accepted request takes one more place, and the first refusal ends the loop. The number of
  // free places therefore need not be known here.
  do {
    answer = await fetch(`${address}/api/v2/reservations/confirm_booking.json`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', 'X-Velmora-Token': access_token },
      body: JSON.stringify(body),
    });
  } while (answer.ok);
}

test('a time that others have taken meanwhile is refused, and another one can be booked', async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, close } = app;
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await chooseMenu(page);
  // Makes sure that the page holds the very time that is taken next; the two have to stay the
  // same.
  await page.getByText('2027/01/06 10:15').waitFor();
  // Happens while the confirmation is already open, so the page still offers a time that is gone
  // and learns of it only from the refusal.
  await takeAll(app, '2027-01-06', '10:15');
  await press(page, '注意事項に同意して予約する');
  await page.getByText('この時間は、ほかのお客様の予約が入りました。').waitFor();
  await press(page, 'OK');
  await page.getByRole('button', { name: /15:15/ }).click();
  await press(page, 'メニュー選択画面へ進む');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await close();
});

test('a member who has not seen the new terms accepts them and books', async () => {
  const { page, close } = await openApp({ customer: 'newTerms' });
  await choose(page, '15:15');
  await press(page, '注意事項に同意して予約する');
  const terms = page.getByText('第1条（適用）');
  // The wheel turns whatever lies under the pointer, so the pointer has to be on the terms first.
  // The 20,000 px are meant to be more than their length.
  await terms.hover();
  await page.mouse.wheel(0, 20_000);
  await page.getByRole('checkbox', { name: /に同意する/ }).click();
  await press(page, '予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await close();
});
