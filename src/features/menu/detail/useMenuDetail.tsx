import { useEffect, useEffectEvent, useState } from 'react';

import { queryText } from '@/data/api/query';
import { verifyMenuShop } from '@/data/api/therapists';
import { showPopupCouponInvalid } from '@/data/util/bookingPopups';
import { confirmMenu } from '@/data/util/bookingRoad';
import { tellFailure } from '@/data/util/failure';
import { formatNumberToMoney } from '@/data/util/format';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { sendUpdate } from '@/data/util/reservationUpdate';
import { responseSuccess } from '@/data/util/response';
import { useRead } from '@/data/util/useRead';
import { useSendingLock } from '@/data/util/useSendingLock';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Menu } from '@/types/booking';
import type { BookingParams } from '@/types/bookingRoad';
import type { ShopCommon } from '@/types/shop';

import { ModalMenuSetting } from '../customise/ModalMenuSetting';
import type { Split } from '../customise/useSplit';
import type { ChangedReservation, MenuOrder } from '../order';
import { priceQuestion, readPrice } from '../prices';
import {
  choiceToBegin,
  chosenProducts,
  hasAddOn,
  menuText,
  productIds,
  toggled,
  withSplit,
} from './detail.rules';

export interface MenuDetailParams {
  order: MenuOrder;
  dataMenu: Menu;
  /** The options of the menu's category. */
  dataOptions: Menu[];
  /** The booking that goes on with the menu. */
  paramConfirm: BookingParams | null;
  dataModify: ChangedReservation | null;
  dataShop: ShopCommon;
  toConfirmUpdate: boolean;
  /** The customer's own distribution of the minutes, from an earlier visit. */
  customized: Menu;
  onCustomize: (menu: Menu) => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    MenuDetailScreen: MenuDetailParams;
  }
}

/** A menu with its options: its price, and the ways on with it. */
export function useMenuDetail(params: Partial<MenuDetailParams>) {
  const { order = {}, dataMenu = { id: '' }, dataOptions = [], dataModify, customized } = params;
  const person = dataModify?.indexTP ?? 0;
  const persons = order.reservations ?? [];
  const menu = dataMenu.is_custom_menu && customized ? customized : dataMenu;

  const [choice, setChoice] = useState(() => {
    const booked = dataModify ? persons[person]?.reservation_products : undefined;
    const start = choiceToBegin(menu, dataOptions, booked);
    return menu === customized ? { ...start, products: productIds(menu) } : start;
  });
  const products = chosenProducts(menu, choice);
  const concerned = dataModify?.indexTP === undefined ? persons : persons.slice(person, person + 1);
  const question = priceQuestion(order, concerned, products);
  const total = useRead(products.length > 0 ? question : undefined, () => readPrice(question));
  const totalText = total.data === undefined ? undefined : `${formatNumberToMoney(total.data)} 円`;
  const { send, isSending } = useSendingLock();

  const customize = () => {
    const own = dataMenu.is_custom_menu ? choice.options : [];
    const contained = choiceToBegin(menu, dataOptions).options;
    const confirm = (split: Split, updated: Menu) => {
      setChoice((before) => withSplit(before, dataOptions, split));
      params.onCustomize?.(updated);
      dismissPopup();
    };
    showFullModal(
      <ModalMenuSetting
        order={order}
        person={person}
        menu={menu}
        minutes={choice.minutes}
        excluded={(dataMenu.is_custom_menu ? own : contained).flatMap(productIds)}
        onFirstPrice={
          dataMenu.is_custom_menu
            ? ({ price, rows, minutes, addOns }) =>
                setChoice((before) => ({
                  ...before,
                  price: price || before.price,
                  rows,
                  minutes,
                  addOns,
                }))
            : undefined
        }
        onConfirm={confirm}
        onClose={dismissPopup}
      />,
      () => {},
    );
  };
  const begin = useEffectEvent(() => {
    if (dataMenu.is_custom_menu) customize();
  });
  useEffect(() => begin(), []);

  const flags = {
    if_use_premium_mattress: hasAddOn('if_use_premium_mattress', menu, dataOptions, choice),
    if_use_university_option: hasAddOn('if_use_university_option', menu, dataOptions, choice),
  };
  const value = menuText(menu, dataOptions, choice);

  const book = async () => {
    const therapists = persons.map(({ nomination_type: type = 'NONE', therapist_id: id }) =>
      type === 'NONE' ? '' : type === 'PERSONAL' ? (id ?? '') : type,
    );
    const checked = await verifyMenuShop(
      `?${queryText([
        ['shop_id', order.shop_id],
        ['target_date', order.target_date],
        ['reservation_start_time', order.reservation_start_time],
        ['treatment_minutes', order.treatment_minutes],
        ['number_of_customers', order.max_pax],
        ...therapists.map((id) => ['therapist_ids[]', id] as const),
        ...products.map((id) => ['product_ids[]', id] as const),
      ])}`,
    );
    if (!checked || !params.paramConfirm) return;
    if (!responseSuccess(checked)) throw checked;
    const { image, image_width, image_height } = dataMenu;
    confirmMenu(params.paramConfirm, {
      menuShopInfo: { image, image_width, image_height, value, useProductIds: true },
      totalPrice: totalText,
      productIds: products,
      ...flags,
    });
  };

  const change = async ({ indexTP, reservationsID, ...reservation }: ChangedReservation) => {
    const isConcerned = (index: number) => params.toConfirmUpdate || index === person;
    const entries = reservation.reservations.map((entry, index) =>
      isConcerned(index)
        ? {
            ...entry,
            ...flags,
            product_ids: Object.fromEntries(products.entries()),
            menu_name: value,
            menu_image: dataMenu.image,
            image_height: dataMenu.image_height,
            image_width: dataMenu.image_width,
          }
        : entry,
    );
    const update = { ...reservation, reservations: entries };
    if (params.toConfirmUpdate) {
      NavigationHelper.navigate('ConfirmUpdateBooking', {
        dataDetail: params.dataShop,
        dataUpdate: update,
        priceBooking: totalText,
      });
      return;
    }
    const updated = await sendUpdate(update);
    if (!updated) return;
    NavigationHelper.navigate('CompleteBooking', { reservationsID }, { pop: true });
    if (updated.hasDroppedCoupons) showPopupCouponInvalid(entries);
  };

  return {
    menu,
    choice,
    total: { text: totalText, hasFailed: total.status === 'error', reload: total.reload },
    isSending,
    customize,
    toggle: (option: Menu) =>
      setChoice((before) => ({ ...before, options: toggled(before.options, option) })),
    goOn: () =>
      send(async () => {
        // Nothing was distributed yet.
        if (products.length === 0) return customize();
        try {
          await withOverlay(() => (dataModify ? change(dataModify) : book()));
        } catch (failure) {
          tellFailure(failure);
        }
      }),
  };
}

export type MenuDetail = ReturnType<typeof useMenuDetail>;
