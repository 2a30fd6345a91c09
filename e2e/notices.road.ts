import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

test('notices are read from a link, a push message and the lists, and all marked as read', async () => {
  const { page, control, errors, close } = await openApp({
    customer: 'plain',
    query: `?link=${encodeURIComponent('/launch_app?state=notification&id=2')}`,
  });
  const tab = (name: string | RegExp) => page.getByRole('tab', { name });
  await page.getByText('温めのひと手間').waitFor();
  await press(page, '戻る');
  await tab(/^クーポン・キャンペーン情報 未読/).waitFor();

  await control('switch', {
    push: {
      messageId: 'n-1',
      notification: { title: '営業時間のお知らせ', body: '年始の営業時間が変わります' },
      data: { state_name: 'news-detail', state_id: '1' },
    },
  });
  await page.getByRole('button', { name: '営業時間のお知らせ' }).click();
  await page.getByText('詳しくは各店舗のページをご確認ください。').waitFor();
  await press(page, '戻る');

  await page.getByRole('button', { name: /^60分以上で500円引き/ }).click();
  await press(page, 'クーポンを確認する');
  await page.getByText('●お会計の際にご提示ください。', { exact: true }).waitFor();
  await press(page, '戻る');
  await press(page, '戻る');

  await press(page, 'すべて既読にする');
  await press(page, 'OK');
  await tab(/^クーポン・キャンペーン情報$/).waitFor();
  await tab(/^その他のお知らせ 未読/).click();
  await press(page, 'すべて既読にする');
  await press(page, 'OK');
  await tab(/^その他のお知らせ$/).waitFor();

  await page.getByRole('button', { name: /^ご来店ありがとうございました/ }).click();
  await page.getByText('レビューを投稿して続ける').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
