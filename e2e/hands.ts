import type { Page } from 'playwright-core';

/** Screens below stay drawn: the one in front comes last. */
export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();
