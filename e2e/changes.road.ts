import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { bookElsewhere, press } from './hands';

after(closeBrowser);

test("message and companion's card stay in the reservation, also after a restart", async () => {
  const app = await openApp({ customer: 'plain' });
  const { page, control, errors, close } = app;
  const link = `/launch_app?state=complete&app_member=1&reservation_id=${await bookElsewhere(app, 2)}`;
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
