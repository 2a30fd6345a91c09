import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

test('who has nothing yet is told so on each screen, and books alone and for two', async () => {
  const { page, errors, close } = await openApp({
    customer: 'newcomer',
    flags: { leavesOutEmpty: true, is_show_popup_extend: 0 },
  });
  const open = (tab: string) => page.getByRole('tab', { name: tab, exact: true }).click();
  const isTold = async (text: string | RegExp) => {
    await page.getByText(text).last().waitFor();
    assert.equal(await page.getByText('読み込めませんでした').count(), 0);
  };
  await isTold('あなたへのおすすめ');
  await press(page, 'マイページ');
  await press(page, '現在のポイント残高');
  await isTold('うちボーナスポイント');
  await press(page, '戻る');
  await press(page, '戻る');
  await press(page, 'セラピストから選ぶ');
  await isTold(/お気に入りセラピストが\s*設定されていません/);
  await press(page, '戻る');
  await open('クーポン');
  await isTold(/現在ご利用できるクーポンは\s*ございません/);
  await open('回数券/ギフト購入');
  await press(page, '購入一覧を見る');
  await isTold('購入したギフトカードはありません');
  await press(page, '戻る');
  await open('予約履歴');
  await isTold('現在ご予約がありません');
  await isTold('過去の履歴はありません');
  await open('店舗連絡');
  await isTold('現在チャット履歴がございません。');
  await press(page, '新規連絡');
  await isTold(/予約情報が無いため/);
  await press(page, 'OK');
  await open('お知らせ');
  await isTold('はじめての方へ');

  for (const persons of [1, 2]) {
    await open('店舗検索');
    await page.getByRole('button', { name: '新宿西口店' }).first().click();
    await press(page, 'カレンダー予約');
    await page.getByRole('radio', { name: `${persons}名` }).click();
    if (persons === 2) {
      await press(page, '指名しない');
      await press(page, '女性');
    }
    await press(page, '指名しない');
    await press(page, '石田');
    await page
      .getByRole('button', { name: /予約できます/ })
      .first()
      .click();
    await press(page, 'メニュー選択画面へ進む');
    await chooseMenu(page);
    await press(page, '注意事項に同意して予約する');
    await isTold('ご予約が確定しました');
    await press(page, '完了');
  }
  assert.deepEqual(errors, []);
  await close();
});

test('on the older pages two who each choose a therapist are booked', async () => {
  const { page, errors, close } = await openApp({
    customer: 'newcomer',
    flags: { leavesOutEmpty: true, status: 0 },
  });
  await page.getByRole('link', { name: '新宿西口店', exact: true }).first().click();
  await page.getByRole('tab', { name: '基本情報' }).waitFor();
  await page.getByText('現在の検索条件').last().click();
  await page.getByRole('radio', { name: '2', exact: true }).click();
  await page.getByRole('radio', { name: 'あり', exact: true }).click();
  await press(page, '検索');
  await press(page, '10:30');
  await page.getByRole('button', { name: /^酒井.*指名料/ }).click();
  await page.getByRole('button', { name: /^女性/ }).click();
  await press(page, '予約内容を確認する');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
