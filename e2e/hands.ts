import type { Page } from 'playwright-core';

/** Screens below stay drawn: the one in front comes last. */
export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();

/** A time has been chosen; before its confirmation comes the shop's menu. */
export async function chooseMenu(page: Page, name = /もみほぐし\d+分 ?[\d,]+ 円$/) {
  await page.getByRole('button', { name }).first().click();
  await press(page, '進む');
  await page.getByText('ご予約内容の確認').last().waitFor();
}
