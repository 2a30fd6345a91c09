import { useEffect, useEffectEvent, useState } from 'react';

import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { formatNumberToMoney } from '@/data/util/format';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import type { Numeric } from '@/types/base';
import type { Menu } from '@/types/booking';
import type { BookingParams } from '@/types/bookingRequest';
import type { ShopCommon } from '@/types/shop';

import { ModalMenuSetting } from '../customise/ModalMenuSetting';
import type { Split } from '../customise/useSplit';
import { goOnWith, type ChosenMenu } from '../goOn';
import type { ChangedReservation, MenuOrder } from '../order';
import { priceQuestion, readPrice } from '../prices';
import {
  choiceToBegin,
  chosenProducts,
  hasAddOn,
  menuText,
  productIds,
  takesNoTime,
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

const yen = (price: Numeric | undefined) => `${formatNumberToMoney(price)} 円`;

/** A menu with its options: its price, and the way on with it. */
export function useMenuDetail(params: Partial<MenuDetailParams>) {
  const { order = {}, dataMenu = { id: '' }, dataOptions = [], dataModify, customized } = params;
  const person = dataModify?.indexTP ?? 0;
  const persons = order.reservations ?? [];
  const kept = dataMenu.is_custom_menu ? customized : undefined;
  const menu = kept
    ? { ...dataMenu, menu_items: kept.menu_items, total_price: kept.total_price }
    : dataMenu;

  const [choice, setChoice] = useState(() => {
    const booked = dataModify ? persons[person]?.reservation_products : undefined;
    return choiceToBegin(menu, dataOptions, booked);
  });
  const products = chosenProducts(menu, choice);
  const concerned = dataModify?.indexTP === undefined ? persons : persons.slice(person, person + 1);
  const question = priceQuestion(order, concerned, products);
  const total = useRead(products.length > 0 ? question : undefined, () => readPrice(question));
  const totalText = total.data === undefined ? undefined : yen(total.data);
  const { send } = useSendingLock();

  const customize = () => {
    const brought = choiceToBegin(menu, dataOptions).options;
    // What was given up, too, would come back with the menu.
    const beside = menu.is_custom_menu
      ? [...choice.options, ...brought.filter(takesNoTime)]
      : brought;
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
        excluded={beside.flatMap(productIds)}
        onBegin={
          menu.is_custom_menu
            ? (split) =>
                setChoice((before) => ({
                  ...before,
                  ...split,
                  price: split.price || before.price,
                  products: before.products.length > 0 ? before.products : split.products,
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
    if (menu.is_custom_menu) customize();
  });
  useEffect(() => begin(), []);

  const next = (): ChosenMenu => {
    const { image, image_width, image_height } = dataMenu;
    return {
      products: products.map(Number),
      info: {
        image,
        image_width,
        image_height,
        value: menuText(menu, dataOptions, choice),
        useProductIds: true,
      },
      if_use_premium_mattress: hasAddOn('if_use_premium_mattress', menu, dataOptions, choice),
      if_use_university_option: hasAddOn('if_use_university_option', menu, dataOptions, choice),
      totalPrice: totalText,
    };
  };

  return {
    menu,
    choice,
    total: {
      text: products.length > 0 ? totalText : yen(0),
      first: menu.total_price === undefined ? '-' : yen(menu.total_price),
      hasFailed: total.status === 'error',
      reload: total.reload,
    },
    customize,
    toggle: (option: Menu) =>
      setChoice((before) => ({ ...before, options: toggled(before.options, option) })),
    // Without products the minutes are still to be distributed.
    goOn: () =>
      products.length > 0
        ? send(() => goOnWith(next(), { ...params, paramConfim: params.paramConfirm }))
        : customize(),
  };
}

export type MenuDetail = ReturnType<typeof useMenuDetail>;
