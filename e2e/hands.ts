import type { Page } from 'playwright-core';

import { signIns } from '../backend/customers';
import { chosenTime } from '../src/testing/booking';
import type { OpenedApp } from './browser';

/** Screens below stay drawn: the one in front comes last. */
export const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last();

export const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).last().click();

/** The second half of a double click, on what has opened there since the first. */
export async function clickAgain(page: Page) {
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
}

/** A time has been chosen; before its confirmation comes the shop's menu. */
export async function chooseMenu(page: Page, name = /もみほぐし\d+分 ?[\d,]+ 円$/) {
  await page.getByRole('button', { name }).first().click();
  await press(page, '進む');
  await page.getByText('ご予約内容の確認').last().waitFor();
}

/** Another phone, of the plain customer or of a guest. */
async function phone({ address, control }: OpenedApp, isGuest = false) {
  const customer = isGuest ? {} : ((await control('login', signIns.plain)) as object);
  const { access_token: token = '' } = customer as { access_token?: string };
  return async (path: string, body?: object) => {
    const answer = await fetch(`${address}/api/v2/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json', 'X-Velmora-Token': token },
      body: body && JSON.stringify(body),
    });
    return answer.json();
  };
}

/** A reservation that the customer has made somewhere else, or a guest; gives its id. */
export async function bookElsewhere(
  app: OpenedApp,
  persons: number,
  guest?: { phone_no: string; birth_date: string },
) {
  const call = await phone(app, !!guest);
  const { reservations, ...body } = chosenTime(persons).dataApiConfirmBooking;
  const answer = await call('reservations/confirm_booking.json', {
    ...body,
    reservations: reservations.map((one) => ({ ...one, ...guest })),
  });
  return answer.reservations[0].id as number;
}

/** The plain customer gives a reservation back. */
export async function cancelElsewhere(app: OpenedApp, reservation_id: number) {
  const call = await phone(app);
  await call('reservations/reservation_cancel', { reservation_id });
}

/** The link to a ticket that the plain customer gives away. */
export async function giveTicket(app: OpenedApp, password: string): Promise<string> {
  const call = await phone(app);
  const [{ reward_item_id }] = (await call('payments/get_all_service_ticket')).data;
  const body = { password, reward_item_id: [reward_item_id] };
  const { url_send_ticket } = (await call('payments/give_service_ticket', body)).data;
  return `/launch_app?state=voucher&service_ticket_id=${url_send_ticket}`;
}

/** Turns the wheel behind a box to a value. */
export async function turnTo(page: Page, box: string, value: string) {
  await page.getByRole('button', { name: box }).click();
  await page.getByText(value, { exact: true }).last().click();
  await page.getByRole('button', { name: `${box.split(' ')[0]} ${value}` }).waitFor();
  await page.getByRole('button', { name: '完了' }).click();
}
