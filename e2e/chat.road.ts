import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { field, press } from './hands';

after(closeBrowser);

test('a member writes to a shop, loses the connection and sends again after a restart', async () => {
  const { page, close } = await openApp({ customer: 'plain', flags: { chat_call_time: 1000 } });
  const openChat = async () => {
    await page.getByRole('tab', { name: '店舗連絡' }).click();
    await page.getByRole('button', { name: /ご来店ありがとうございます|折り返し/ }).click();
    await page.getByText('今日', { exact: true }).waitFor();
  };
  const write = async (text: string) => {
    await field(page, 'お問い合わせ内容を入力').fill(text);
    await press(page, '送信');
  };
  await openChat();
  await press(page, '場所');
  await page.getByText(/^東京都新宿区.*地図は/).waitFor();
  await write('明日は何時まで開いていますか');
  await page.getByText(/折り返しご連絡します/).waitFor();
  await page.getByText('既読').first().waitFor();

  await page.context().setOffline(true);
  await write('少し遅れます');
  const again = page.getByRole('button', { name: /もう一度送信する/ });
  await again.waitFor();
  await page.context().setOffline(false);
  await page.reload();
  await openChat();
  await again.click();
  await again.waitFor({ state: 'detached' });
  await page
    .getByText(/折り返しご連絡します/)
    .nth(1)
    .waitFor();
  assert.equal(await page.getByText('少し遅れます', { exact: true }).count(), 1);
  await close();
});
