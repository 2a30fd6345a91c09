import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp } from './browser';
import { chooseMenu, press } from './hands';

after(closeBrowser);

test('a member books a proposal, which then stands at the top of the home', async () => {
  const { page, errors, close } = await openApp({ customer: 'plain' });
  const proposal = page.getByRole('button', { name: /^予約 / }).first();
  await proposal.waitFor();
  const home = page.getByTestId('home');
  await home.evaluate((list) => {
    list.scrollTop = 200;
  });
  assert.equal(await home.evaluate((list) => list.scrollTop), 200);
  await proposal.click();
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await press(page, '延長しない');
  await press(page, '完了');
  await page.getByText(/現在の予約内容（予約番号 R\d+）/).waitFor();
  assert.equal(await page.getByText('あなたへのおすすめ').count(), 0);
  assert.equal(await home.evaluate((list) => list.scrollTop), 0);

  // Neither the Tab key nor a screen reader gets into the tab behind.
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByText('現在地から検索').waitFor();
  assert.ok(await home.evaluate((list) => !!list.closest('[inert]')));
  assert.deepEqual(errors, []);
  await close();
});

test('on the older home a free time is three presses from its booking', async () => {
  const { page, close } = await openApp({ customer: 'plain', flags: { status: 0 } });
  await page
    .getByLabel(/^11:00から予約/)
    .first()
    .click();
  await press(page, 'セラピストを指名しない');
  await chooseMenu(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await close();
});

test('a list that is pulled down loads anew', async () => {
  const { page, control, close } = await openApp({ customer: 'plain' });
  await page.getByText('本日').first().waitFor();
  const loads = async () =>
    ((await control('requests')) as { path: string }[]).filter(({ path }) =>
      path.endsWith('/get_reservation_shops'),
    ).length;
  const before = await loads();
  const touch = await page.context().newCDPSession(page);
  const at = (type: string, ...ys: number[]) =>
    touch.send('Input.dispatchTouchEvent', {
      type: type as 'touchMove',
      touchPoints: ys.map((y) => ({ x: 180, y })),
    });
  const load = page.waitForRequest(/get_reservation_shops/);
  await at('touchStart', 300);
  for (let y = 320; y <= 520; y += 20) await at('touchMove', y);
  await at('touchEnd');
  await load;
  await page.waitForTimeout(1000);
  assert.equal(await loads(), before + 1);
  await close();
});
