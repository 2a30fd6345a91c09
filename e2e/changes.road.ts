import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { bookElsewhere, chooseMenu, field, press, turnTo } from './hands';

after(closeBrowser);

test("message and companion's card stay in the reservation, also after a restart", async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, control, errors, close } = app;
  const link = `/launch_app?state=complete&app_member=1&reservation_id=${await bookElsewhere(app, 2)}`;
  await page.reload();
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

test('on the older screens a reservation moves to another time, or stays as it was', async () => {
  const app = await openApp({ customer: 'plain', flags: { status: 0 } });
  const { page, control, errors, close } = app;
  await bookElsewhere(app, 1);
  await page.reload();
  await page.getByText('予約変更・キャンセル').click();
  const change = async (time: string) => {
    await page.getByRole('button', { name: /内容を変更する/ }).click();
    await page.getByRole('button', { name: '日時・指名などの変更' }).click();
    await page.getByRole('button', { name: time }).click();
    await press(page, '変更');
  };

  await change('15:25');
  await page.getByText('(木) 15:25').waitFor();
  await control('next', {
    path: 'reservations/reservation_update',
    status: 400,
    body: { ErrorTitle: '予約エラー', ErrorDetail: 'この時間は予約できません。' },
  });
  await change('15:45');
  await page.getByText('この時間は予約できません。').waitFor();
  await press(page, 'OK');
  await press(page, 'キャンセル');
  await page.getByText('(木) 15:25').waitFor();
  assert.equal(errors.filter((error) => !error.includes('400')).length, 0);
  await close();
});

test('everything about a reservation can be changed, and a refusal changes nothing', async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, control, errors, close } = app;
  const link = `/launch_app?state=complete&app_member=1&reservation_id=${await bookElsewhere(app, 3)}`;
  await page.reload();
  const isShown = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const change = async (what: string) => {
    const button = page.getByRole('button', { name: 'ご予約時間・内容を変更する' });
    // The second click is not meant for the choices that have just opened there.
    await button.dblclick({ position: { x: 40, y: 40 } });
    await press(page, what);
  };
  await isShown(/現在の予約内容/);
  await control('switch', { link });

  await change('人数変更');
  await page.getByRole('checkbox', { name: 'ドウコウシャサマ1' }).click();
  await press(page, '選択した予約を削除する');
  await press(page, 'はい');
  await isShown('7,960 円');
  await press(page, '変更する');
  await isShown('合計金額 7,960円');

  const move = async () => {
    await change('日時・指名などの変更');
    await page.getByRole('radio', { name: '45分' }).click();
    await page.getByRole('button', { name: '指名しない' }).first().click();
    await press(page, '女性');
    await page.getByRole('button', { name: '17:00 予約できます' }).click();
    await isShown(/メニューは「もみほぐし45分」に変わります/);
    await isShown('指名: 1人目 女性 2人目 指名しない');
    await press(page, 'この時間で予約変更をする');
  };
  const reason = 'この時間は、ほかのお客様の予約が入りました。';
  await control('next', {
    path: 'reservations/reservation_update',
    status: 400,
    body: { ErrorDetail: reason },
  });
  await move();
  await isShown(reason);
  await press(page, 'OK');
  await isShown('01月07日 (木) 15:00');
  await move();
  await press(page, 'OK');
  await isShown('01月07日 (木) 17:00');
  await isShown('1人目   女性\n2人目  指名しない');

  await change('メニュー変更');
  await chooseMenu(page, /足つぼ15分 ?[\d,]+ 円$/);
  await press(page, '変更する');
  await isShown('もみほぐし30分＋足つぼ15分');

  await change('クーポン適用・変更');
  await page.getByRole('checkbox', { name: '100ポイントプレゼント' }).click();
  await press(page, '選択したクーポンを適用する');
  await isShown('ご予約内容の確認');
  await press(page, '変更する');
  await isShown('100ポイントプレゼント');
  assert.deepEqual(
    errors.filter((error) => !error.includes('400')),
    [],
  );
  await close();
});

test('a guest finds the reservation again', async () => {
  const app = await openApp();
  const { page, errors, close } = app;
  const guest = { phone_no: '09012345678', birth_date: '2024-05-01' };
  await bookElsewhere(app, 1, guest);
  await page.getByRole('tab', { name: '予約履歴' }).click();
  await press(page, '予約時の情報で予約を確認する');
  await field(page, '携帯電話番号').fill(guest.phone_no);
  await turnTo(page, '生まれた年 ----', '2024');
  await turnTo(page, '生まれた月 --', '5');
  await press(page, '予約確認');
  await page.getByText('01月07日 (木) 15:00').waitFor();
  assert.deepEqual(errors, []);
  await close();
});
