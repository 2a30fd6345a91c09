import { verifyMenuShop } from '@/data/api/menus';
import { queryText } from '@/data/api/query';
import { confirmMenu } from '@/data/booking/bookingParams';
import { costsByFlag } from '@/data/booking/bookingPrice';
import { showLostBooking } from '@/data/booking/lostBooking';
import { couponsFor } from '@/data/booking/reservationUpdate';
import { saveTreatment } from '@/data/booking/treatmentChange';
import { tellFailure } from '@/data/requests/failure';
import { withOverlay } from '@/data/util/overlay';
import { showError } from '@/data/util/popups';
import { BrokenAnswer, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { BookingParams, BookingPerson, MenuShopInfo } from '@/types/bookingRequest';

import { personOf, type ChangedReservation, type MenuScreenParams } from './order';

/** A menu with all that is booked with it. */
export interface ChosenMenu {
  /** Those of its options too. */
  products: readonly Id[];
  info: MenuShopInfo;
  if_use_premium_mattress: 0 | 1;
  if_use_university_option: 0 | 1;
  /** As it was shown. Where it is not known, the next screen asks for it. */
  totalPrice?: string;
  showExtendPremium?: string;
}

/** What the ways on need of a menu screen's parameters. */
export type MenuContext = Pick<
  Partial<MenuScreenParams>,
  'paramConfim' | 'dataModify' | 'dataShop' | 'toConfirmUpdate'
>;

const therapistOf = ({ nomination_type: type, therapist_id: id }: BookingPerson): Id => {
  if (!type || type === 'NONE') return '';
  return type === 'PERSONAL' ? (id ?? '') : type;
};

/** The server may know better than its menus whether there is time and somebody for them. */
async function book(booking: BookingParams, { products, info, ...menu }: ChosenMenu) {
  // Its time would look as if somebody else had taken it.
  if ((await unlessLeft(showLostBooking())) !== false) return;
  const { dataApiConfirmBooking: request = {} } = booking;
  const question = verifyMenuShop(
    `?${queryText([
      ['shop_id', request.shop_id],
      ['target_date', request.target_date],
      ['reservation_start_time', request.reservation_start_time],
      ['treatment_minutes', request.treatment_minutes],
      ['number_of_customers', request.max_pax],
      ...(request.reservations ?? []).map(
        (person) => ['therapist_ids[]', therapistOf(person)] as const,
      ),
      ...products.map((id) => ['product_ids[]', id] as const),
    ])}`,
  );
  const checked = await unlessLeft(question);
  if (!checked) return;
  if (!responseSuccess(checked)) throw checked;
  confirmMenu(booking, { ...menu, menuShopInfo: info, productIds: products });
}

async function change(
  { indexTP, reservationsID, ...reservation }: ChangedReservation,
  { dataShop, toConfirmUpdate, ...context }: MenuContext,
  { products, info, totalPrice, ...menu }: ChosenMenu,
) {
  const { if_use_premium_mattress, if_use_university_option } = menu;
  const addOns = { if_use_premium_mattress, if_use_university_option };
  const product_ids = Object.fromEntries(products.entries());
  // The add-ons are among the products, and cost nothing beside them.
  const reservation_products = products.map((product_id) => ({ product_id, ...addOns }));
  const reservations = reservation.reservations.map((person, index) =>
    toConfirmUpdate || index === personOf(context)
      ? {
          ...person,
          reward_items: person.reward_items && couponsFor(person.reward_items, product_ids),
          ...addOns,
          // Foot care for runners that is no product is in no menu: who has it keeps it.
          ...(costsByFlag(person, 'if_use_university_option') && { if_use_university_option: 1 }),
          product_ids,
          reservation_products,
          menu_name: info.value,
          menu_image: info.image,
          image_width: info.image_width,
          image_height: info.image_height,
        }
      : person,
  );
  const dataUpdate = { ...reservation, reservations };
  if (toConfirmUpdate) {
    NavigationHelper.navigate('ConfirmUpdateBooking', {
      dataDetail: dataShop,
      dataUpdate,
      priceBooking: totalPrice,
    });
    return;
  }
  await saveTreatment(dataUpdate);
}

/** On with a chosen menu: to the confirmation, or into the reservation that gets it. */
export async function goOnWith(menu: ChosenMenu, context: MenuContext): Promise<void> {
  const { paramConfim: booking, dataModify } = context;
  try {
    // A treatment without products can't be booked, whatever the menus say.
    if (menu.products.length === 0) throw new BrokenAnswer();
    await withOverlay(async () => {
      if (dataModify) await change(dataModify, context, menu);
      else if (booking) await book(booking, menu);
    });
  } catch (failure) {
    tellFailure(failure, (title, text) =>
      showError((dataModify && title) || t('popupCommon.title_error'), text),
    );
  }
}
