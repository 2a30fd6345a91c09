import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import type { Page } from 'playwright-core';

import { root } from '../scripts/setUp.mjs';
import { closeBrowser, openApp, openPage } from './browser';
import { chooseMenu, press } from './hands';

type Options = NonNullable<Parameters<typeof openApp>[0]>;

interface Place extends Options {
  name: string;
  /** From the drawn tabs to the screen. */
  steps?: (page: Page) => Promise<unknown>;
}

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();

const SHOP = '渋谷道玄坂店';

async function shop(page: Page) {
  await tab('店舗検索')(page);
  await page.getByRole('button', { name: SHOP }).first().click();
  await page.getByRole('heading', { name: SHOP }).first().waitFor();
}

async function calendar(page: Page) {
  await shop(page);
  await press(page, 'カレンダー予約');
  await page.getByRole('button', { name: /15:15/ }).waitFor();
}

async function menus(page: Page) {
  await calendar(page);
  await page.getByRole('button', { name: /15:15/ }).click();
  await press(page, 'メニュー選択画面へ進む');
  await page
    .getByText(/^もみほぐし\d+分$/)
    .first()
    .waitFor();
}

async function menu(page: Page) {
  await menus(page);
  await page.getByText('もみほぐし45分＋足つぼ15分').first().click();
  await page.getByText('選択中のメニュー').waitFor();
}

async function confirm(page: Page) {
  await menus(page);
  await chooseMenu(page);
}

async function complete(page: Page) {
  await confirm(page);
  await press(page, '注意事項に同意して予約する');
  await page.getByText('ご予約が確定しました').waitFor();
}

async function payment(page: Page) {
  await press(page, 'スマート チェックアウト');
  await page.getByText('5,000 pt').waitFor();
}

async function map(page: Page) {
  await tab('店舗検索')(page);
  await page.getByText('地図', { exact: true }).click();
}

async function pastVisit(page: Page) {
  await tab('予約履歴')(page);
  await page.getByRole('button', { name: /詳細$/ }).first().click();
}

async function review(page: Page) {
  await pastVisit(page);
  await press(page, 'レビューを投稿して続ける');
  await page.getByText('1/2').waitFor();
}

const myPage = (page: Page) => press(page, 'マイページ');

async function details(page: Page) {
  await myPage(page);
  await page.getByRole('button', { name: /^アカウント設定/ }).click();
  await press(page, '会員情報の確認・変更');
}

async function chat(page: Page) {
  await tab('店舗連絡')(page);
  await page.getByRole('button', { name: /ご来店ありがとうございます/ }).click();
}

async function giftCard(page: Page) {
  await purchase('購入一覧を見る')(page);
  await page.getByRole('button', { name: '再送付' }).first().click();
}

async function olderShop(page: Page) {
  await page.getByRole('link', { name: '新宿西口店', exact: true }).first().click();
  await page.getByRole('tab', { name: '基本情報' }).waitFor();
}

/** From the home's tab of what can be bought. */
const purchase = (button: string) => async (page: Page) => {
  await tab('回数券/ギフト購入')(page);
  await press(page, button);
};
const coupons = tab('クーポン');

async function coupon(page: Page) {
  await coupons(page);
  await page.getByRole('button', { name: /60分以上で500円引き/ }).click();
}

const campaign = (page: Page) => page.getByRole('button', { name: '詳しく見る' }).waitFor();

const login = (page: Page) => press(page, 'ログイン');

async function trouble(page: Page) {
  await login(page);
  await press(page, 'ログインできない方はこちら');
}

async function registration(page: Page) {
  await login(page);
  await press(page, '新規会員登録');
}

const places: Place[] = [
  { name: 'intro', firstOpen: true },
  { name: 'home', customer: 'plain' },
  { name: 'home-guest' },
  { name: 'home-royal', customer: 'royal' },
  { name: 'coupons', customer: 'plain', steps: coupons },
  { name: 'coupon', customer: 'plain', steps: coupon },
  { name: 'search', customer: 'plain', steps: tab('店舗検索') },
  { name: 'shop', customer: 'plain', steps: shop },
  { name: 'calendar', customer: 'plain', steps: calendar },
  { name: 'ranking', customer: 'plain', steps: (page) => press(page, 'セラピストランキング') },
  { name: 'therapists', customer: 'plain', steps: (page) => press(page, 'セラピストから選ぶ') },
  { name: 'menus', customer: 'plain', steps: menus },
  { name: 'menu', customer: 'plain', steps: menu },
  { name: 'older-menus', customer: 'plain', steps: menus, flags: { menu_ui_version: '1' } },
  { name: 'confirm', customer: 'plain', steps: confirm },
  { name: 'complete', customer: 'plain', steps: complete, flags: { is_show_popup_extend: 0 } },
  { name: 'extension', customer: 'plain', steps: complete },
  { name: 'payment', customer: 'treated', steps: payment },
  { name: 'map', customer: 'plain', steps: map },
  { name: 'older-home', customer: 'plain', flags: { status: 0 } },
  { name: 'older-shop', customer: 'plain', steps: olderShop, flags: { status: 0 } },
  { name: 'login', steps: login },
  { name: 'trouble', steps: trouble },
  { name: 'registration', steps: registration },
  { name: 'history', customer: 'plain', steps: tab('予約履歴') },
  { name: 'past-visit', customer: 'plain', steps: pastVisit },
  { name: 'review', customer: 'plain', steps: review },
  {
    name: 'older-history',
    customer: 'plain',
    steps: tab('予約履歴'),
    flags: { order_ui_version: 0 },
  },
  { name: 'purchase', customer: 'plain', steps: tab('回数券/ギフト購入') },
  { name: 'purchases', customer: 'plain', steps: purchase('購入一覧を見る') },
  { name: 'amounts', customer: 'plain', steps: purchase('ギフトカードを購入する') },
  { name: 'packages', customer: 'plain', steps: purchase('施術回数券を購入する') },
  { name: 'notices', customer: 'plain', steps: tab('お知らせ') },
  { name: 'bingo', customer: 'plain', steps: (page) => press(page, 'ビンゴ') },
  { name: 'campaign', customer: 'plain', steps: campaign, flags: { popups: true } },
  { name: 'resend', customer: 'plain', steps: giftCard },
  { name: 'my-page', customer: 'plain', steps: myPage },
  { name: 'details', customer: 'plain', steps: details },
  { name: 'chat-detail', customer: 'plain', steps: chat },
  { name: 'chats', customer: 'plain', steps: tab('店舗連絡') },
];

const themes = ['light', 'dark'] as const;
const sizes = { small: { width: 320, height: 568 }, large: { width: 430, height: 932 } };
const folder = path.join(root, 'gallery/out');
mkdirSync(folder, { recursive: true });
const wanted = process.argv[2] ?? '';
const drawn: string[] = [];

async function draw(name: string, place: Place, more: Options) {
  const { page, close } = await openApp({ ...place, ...more });
  try {
    if (!place.firstOpen) await page.getByRole('tab', { name: 'ホーム' }).waitFor();
    await place.steps?.(page);
    await page.waitForLoadState('networkidle');
    await page.waitForFunction(() => !document.querySelector('[aria-busy=true]'));
    await page.waitForTimeout(500);
  } catch (error) {
    console.error(`${name}: ${error}`);
  }
  await page.screenshot({ path: path.join(folder, `${name}.png`) });
  drawn.push(name);
  await close();
}

for (const place of places.filter(({ name }) => name.includes(wanted))) {
  await Promise.all([
    ...themes.map((theme) => draw(`${place.name}-${theme}`, place, { theme })),
    ...Object.entries(sizes).map(([size, window]) =>
      draw(`${place.name}-${size}`, place, { size: window }),
    ),
  ]);
}

if ('kit'.includes(wanted)) {
  const { address, close } = await openApp();
  for (const theme of themes) {
    const kit = await openPage(`${address}/?gallery=${theme}`);
    await kit.page.waitForLoadState('networkidle');
    await kit.page.setViewportSize({ width: 375, height: 7000 });
    await kit.page.screenshot({ path: path.join(folder, `kit-${theme}.png`) });
    drawn.push(`kit-${theme}`);
    await kit.close();
  }
  await close();
}

const pictures = drawn
  .map(
    (name) =>
      `<figure><img src="${name}.png" width="375"><figcaption>${name}</figcaption></figure>`,
  )
  .join('\n');
writeFileSync(
  path.join(folder, 'index.html'),
  `<!doctype html><meta charset="utf-8"><title>Screens</title>
<style>body{display:flex;flex-wrap:wrap;font:14px sans-serif;background:#ddd}</style>${pictures}`,
);
console.log(`${drawn.length} pictures in gallery/out`);
await closeBrowser();
process.exit(0);
