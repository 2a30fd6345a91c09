import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

type Sent = { path: string; body: Record<string, unknown> & { reservations?: object[] } };

const full = { time: ['18:00'], color: 'gray', treatment_minutes: 60, product_ids: '23101060' };

test('on the older page of a shop a full time is watched, and a free one booked for two', async () => {
  const { page, control, errors, close } = await openApp({
    customer: 'plain',
    flags: { status: 0 },
  });
  const sent = async (path: string) =>
    ((await control('requests')) as Sent[]).findLast((one) => one.path.endsWith(path))?.body;

  const searchForTwo = async () => {
    await page.getByRole('link', { name: '新宿西口店', exact: true }).first().click();
    await page.getByRole('tab', { name: '基本情報' }).waitFor();
    await page.getByText('現在の検索条件').last().click();
    await page.getByRole('radio', { name: '2', exact: true }).click();
    // The second tap doesn't reach the tab below.
    await page.getByRole('button', { name: '検索', exact: true }).last().dblclick();
  };

  // The home asks for the times of favourite therapists in the same way.
  const times = /get_all_times_of_shop.*NONE.*number_of_customers=2/;
  await page.route(times, (route) => route.fulfill({ json: { status: 200, data: [full] } }));
  await searchForTwo();
  await press(page, '18:00 キャンセル待ち');
  await press(page, '設定する');
  await page.getByText('キャンセル待ち設定が完了しました').waitFor();
  const { number_of_customers, reservation_start_time, shop_id } =
    (await sent('/add_reservation_waiting.json')) ?? {};
  assert.deepEqual(
    [String(number_of_customers), reservation_start_time, String(shop_id)],
    ['2', '18:00', '41'],
  );
  await page.unroute(times);
  await press(page, 'OK');

  await searchForTwo();
  await page.getByText('設定中のキャンセル待ち通知').waitFor();
  await press(page, '10:30');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  const booking = await sent('/confirm_booking.json');
  assert.equal(booking?.reservations?.length, 2);
  assert.equal(booking?.reservation_start_time, '10:30');
  assert.deepEqual(errors, []);
  await close();
});

test('the older page of a shop is where it was left, with its section marked', async () => {
  const { page, close } = await openApp({ customer: 'plain', flags: { status: 0 } });
  await page.getByRole('link', { name: '新宿西口店', exact: true }).first().click();
  await page.getByRole('tab', { name: 'ランキング' }).click();
  const ranking = page.getByRole('tab', { name: 'ランキング', selected: true });
  await ranking.waitFor();
  await press(page, '上野 予約');
  await page.getByText('次の週').waitFor();
  await press(page, '戻る');
  await page.getByText('次の週').waitFor({ state: 'detached' });
  await ranking.waitFor();
  await close();
});
