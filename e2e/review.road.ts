import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { bookElsewhere, field, press } from './hands';

after(closeBrowser);

test('a member is asked how the visit was, and reviews it once', async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, errors, control, close } = app;
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  await bookElsewhere(app, 2);
  // The app is closed until then: it would ask at once, and only once.
  const home = page.url();
  await page.goto(new URL('/favicon.ico', home).href);
  const evening = '2027-01-07T20:00+09:00';
  await control('switch', { now: evening });
  await page.clock.setSystemTime(new Date(evening));
  await page.goto(home);

  await page.getByText('施術はいかがでしたか？').waitFor();
  await press(page, '満足');
  await page
    .getByRole('button', { name: /^お気に入り /, pressed: true })
    .first()
    .waitFor();
  await press(page, 'レビューを投稿');
  await page.getByRole('radiogroup', { name: '肩' }).getByRole('radio', { name: '5点' }).click();
  await press(page, '保存して続ける');
  await field(page, 'お客様のご意見やご感想をお聞かせください。').fill('肩が軽くなりました。');
  await press(page, '上記内容に同意して投稿する');
  await page.getByText('ご協力ありがとうございました！').waitFor();
  await press(page, '閉じる');

  // The visit stands in the history, and leaves nothing to be reviewed.
  await page.getByRole('button', { name: '新宿西口店 詳細' }).first().click();
  await page.getByText('レビューのご協力ありがとうございました').waitFor();
  assert.equal(await page.getByText('レビューを投稿して続ける').count(), 0);
  assert.deepEqual(errors, []);
  await close();
});
