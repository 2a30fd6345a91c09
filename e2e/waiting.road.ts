import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { bookElsewhere, cancelElsewhere, chooseMenu, press } from './hands';

after(closeBrowser);

test('a full time is watched, offered when somebody cancels, and gone once it is booked', async () => {
  const app = await openApp({ customer: 'royal' });
  const { page, control, errors, close } = app;
  await bookElsewhere(app, 2);
  const last = await bookElsewhere(app, 1);
  await page.getByText('新着情報').waitFor();
  await control('switch', { link: '/launch_app?state=shop&shop_id=1301' });
  await press(page, 'カレンダー予約');
  await page.getByText('7', { exact: true }).last().click();
  await press(page, '15:30 キャンセル待ちができます');
  await press(page, '設定する');
  await page.getByText('キャンセル待ち設定が完了しました').waitFor();
  await press(page, 'OK');
  await page.getByText('設定中のキャンセル待ち通知').waitFor();

  await cancelElsewhere(app, last);
  const offer = page.getByText('ご予約の準備ができました');
  await page.reload();
  // A shop has written too, which is told first.
  await press(page, 'あとで見る');
  await offer.waitFor();
  await press(page, '閉じる');
  await offer.waitFor({ state: 'detached' });

  // What was only closed is offered again by the message, wherever the customer is by then.
  await page.getByRole('tab', { name: '店舗検索' }).click();
  const notification = { title: 'キャンセルが発生しました', body: 'ご希望の時間に空きが出ました' };
  const data = { data_waiting_cancel: '1' };
  await control('switch', { push: { messageId: 'w-1', notification, data } });
  await page.getByRole('button', { name: notification.title }).click();
  await page.getByText('2027-01-07 15:30').waitFor();
  await press(page, 'はい');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await assert.rejects(bookElsewhere(app, 1));
  assert.deepEqual(errors, []);
  await close();
});

test('while the service is overrun the home asks for little, and comes back by itself', async () => {
  const { page, control, errors, close } = await openApp({ customer: 'plain' });
  const text = (one: string) => page.getByText(one).last();
  /** All requests so far, once no more follow. */
  const requests = async (known = -1): Promise<string[]> => {
    const all = (await control('requests')) as { path: string }[];
    if (all.length === known) return all.map(({ path }) => path);
    await page.waitForTimeout(700);
    return requests(all.length);
  };
  /** What is asked for in the five minutes after the app has learnt of a level. */
  const askedAt = async (level: number, sign: string) => {
    await control('switch', { level });
    let length = 0;
    for (let tries = 0; tries < 3 && !(await text(sign).isVisible()); tries += 1) {
      await page.clock.fastForward('05:01');
      ({ length } = await requests());
    }
    await text(sign).waitFor();
    await page.clock.fastForward('05:01');
    return (await requests()).slice(length);
  };
  await text('あなたへのおすすめ').waitFor();
  await requests();

  const busy = await askedAt(2, '誠に申し訳ありません。');
  assert.equal(busy.filter((path) => path.endsWith('/get_reservation_shops')).length, 1);
  await page.getByRole('tab', { name: '会員証' }).click();
  await text('メンバーズカードNo.').waitFor();

  const isOther = (path: string) => path !== '/maintenance.json';
  assert.deepEqual((await askedAt(3, 'べるもらのホームページ')).filter(isOther), []);
  await page.getByText('店舗検索').waitFor();
  assert.deepEqual((await askedAt(1, 'システムメンテナンスのお知らせ')).filter(isOther), []);

  await askedAt(0, 'あなたへのおすすめ');
  await page.getByText('システムメンテナンスのお知らせ').waitFor({ state: 'detached' });
  // The next morning, with the home left open.
  await control('switch', { now: '2027-01-07T08:05' });
  await text('01/07 (木)').waitFor();
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await text('現在地から検索').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
