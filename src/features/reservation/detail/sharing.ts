import dayjs from 'dayjs';

import { instantInJapan } from '@/data/util/businessTime';
import { askFirst } from '@/data/util/popups';
import { webViewTessaro } from '@/data/util/webPages';
import { addToCalendar, type CalendarEntry } from '@/platform/calendar';
import { openSettings } from '@/platform/links';
import { shareText } from '@/platform/share';
import { Environment } from '@/resources/environment';
import { t } from '@/resources/translator';
import type { ReservationShop } from '@/types/reservation';

import type { Reservation } from './reservation.rules';

export function calendarEntry(reservation: Reservation): CalendarEntry {
  const { first, shop, numberOfCustomers, date, time, minutes } = reservation;
  const startDate = instantInJapan(date, time);
  const position = `${shop.latitude ?? 0},${shop.longitude ?? 0}`;
  return {
    title: t('completeBooking.calendarEntry', { shop: first.shop_name, count: numberOfCustomers }),
    startDate,
    endDate: dayjs(startDate).add(minutes, 'minute').toDate(),
    location: shop.address,
    notes: `${Environment.MAP_SERVICE_HOST}/maps?q=${position}&hl=es&z=15&amp;output=embed`,
  };
}

export async function onAddCalendar(reservation: Reservation): Promise<void> {
  try {
    await addToCalendar(calendarEntry(reservation));
  } catch {
    askFirst(
      {
        title: t('addCalendar.title'),
        message: t('addCalendar.message_setting_after'),
        no: t('completeBooking.no_change'),
        yes: 'OK',
      },
      () => openSettings().catch(() => undefined),
    );
  }
}

/** The shop's page on the web, for friends. */
export const shareMessage = ({ shop_name = '', shop_id = '' }: ReservationShop): string =>
  [
    t('completeBooking.messageShareLeft'),
    shop_name,
    t('completeBooking.messageShareRight'),
    webViewTessaro(shop_id),
  ].join(' ');

export const shareShop = (shop: ReservationShop) => shareText(shareMessage(shop));
