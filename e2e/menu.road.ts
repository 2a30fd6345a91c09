import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, openApp } from './browser';
import { press } from './hands';

after(closeBrowser);

/** Screens below stay drawn, unseen. */
const shown = (page: Page, text: string) =>
  page.getByText(text).filter({ visible: true }).first().waitFor();

/** From a proposal on the home to its reservation, at a price that must not change on the way. */
async function book(
  flags: Record<string, unknown>,
  price: string,
  choose: (page: Page) => Promise<unknown>,
) {
  const app = await openApp({ customer: 'plain', flags });
  const { page } = app;
  await page
    .getByRole('button', { name: /^予約 / })
    .first()
    .click();
  await choose(page);
  await page.getByText('ご予約内容の確認').waitFor();
  await shown(page, `${price} 円`);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
  await shown(page, `${price}円`);
  return app;
}

test('minutes are distributed, an option comes with them, and later another menu', async () => {
  const { page, errors, close } = await book({}, '4,480', async (menus) => {
    await menus.getByRole('tab', { name: 'セット' }).click();
    await menus.getByRole('button', { name: /^カスタマイズ/ }).click();
    await press(menus, '足つぼ 増やす');
    await press(menus, 'ヘッド 増やす');
    await press(menus, '設定する');
    await menus.getByRole('checkbox', { name: /^プレミアムマットレス/ }).click();
    await shown(menus, '4,480 円');
    await press(menus, '進む');
    await menus.getByText('もみほぐし30分 + 足つぼ15分 + ヘッド15分').waitFor();
  });
  await press(page, '延長しない');
  await press(page, 'メニューを変更する');
  await page
    .getByRole('button', { name: /もみほぐし60分/ })
    .last()
    .click();
  await page
    .getByRole('checkbox', { name: /^プレミアムマットレス/, checked: true })
    .last()
    .click();
  await shown(page, '3,980 円');
  await press(page, '進む');
  await shown(page, '3,980円');
  await page.getByText('ご予約が確定しました').waitFor();
  assert.deepEqual(errors, []);
  await close();
});

test('on the older menu screen a set is booked with an option', async () => {
  const { errors, close } = await book({ menu_ui_version: '1' }, '4,410', async (page) => {
    await press(page, 'セット 開く');
    await page
      .getByRole('radio', { name: /足つぼ15分/ })
      .last()
      .click();
    await page.getByRole('switch', { name: 'プレミアムマットレス' }).last().click();
    await shown(page, '4,410 円');
    await press(page, '進む');
  });
  assert.deepEqual(errors, []);
  await close();
});

test('where no menu is asked for, options are chosen with the confirmation', async () => {
  const { errors, close } = await book({ flag_show_menu_shop: false }, '4,310', (page) =>
    page.getByRole('switch', { name: 'プレミアムマットレス' }).last().click(),
  );
  assert.deepEqual(errors, []);
  await close();
});
