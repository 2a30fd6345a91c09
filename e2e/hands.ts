import type { Page } from 'playwright-core';

import { signIns } from '../backend/customers';
import { chosenTime } from '../src/testing/booking';
import type { OpenedApp } from './browser';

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

/** A reservation that the customer has made somewhere else, or a guest; gives its id. */
export async function bookElsewhere(
  { address, control }: OpenedApp,
  persons: number,
  guest?: { phone_no: string; birth_date: string },
) {
  const customer = guest ? {} : ((await control('login', signIns.plain)) as object);
  const { access_token: token = '' } = customer as { access_token?: string };
  const { reservations, ...body } = chosenTime(persons).dataApiConfirmBooking;
  const answer = await fetch(`${address}/api/v2/reservations/confirm_booking.json`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', 'X-Velmora-Token': token },
    body: JSON.stringify({
      ...body,
      reservations: reservations.map((one) => ({ ...one, ...guest })),
    }),
  });
  return (await answer.json()).reservations[0].id as number;
}

/** Turns the wheel behind a box to a value. */
export async function turnTo(page: Page, box: string, value: string) {
  await page.getByRole('button', { name: box }).click();
  await page.getByText(value, { exact: true }).last().click();
  await page.getByRole('button', { name: `${box.split(' ')[0]} ${value}` }).waitFor();
  await page.getByRole('button', { name: '完了' }).click();
}
