import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { queryText, reservationsQuery } from '@/data/api/query';
import { readBookingPrice } from '@/data/booking/bookingPrice';
import { tellFailure } from '@/data/requests/failure';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { useAppSelector } from '@/data/store/hooks';
import { sameId } from '@/data/util/compare';
import { getMemberCardNo } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showAlert, showError } from '@/data/util/popups';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { Menu, PreviousOrderLine, ShopMenu } from '@/types/booking';

import { isCourse } from '../choose/menus.rules';
import { goOnWith } from '../goOn';
import type { Course } from '../options/options.rules';
import { isForOne, orderOf, personOf, type MenuScreenParams } from '../order';
import { readBodyCourses, readMenu, useShopMenu } from '../useShopMenu';
import {
  chosenMenus,
  chosenProducts,
  extensionWithMattress,
  hasAddOn,
  listForBooking,
  listForChange,
  previousMenu,
  withCourse,
  withOption,
  type ListedMenu,
  type MenuList,
} from './selection.rules';

/** A shop that is run together with a partner, and has menus that no other shop has. */
const PARTNER_SHOP = 1532;

interface Held {
  /** The list begins with the next answer: at first, and when the customer comes back. */
  isDue: boolean;
  /** The answer that the list began with. */
  of?: ShopMenu;
  list: MenuList;
  /** What is booked now is no menu of this shop. */
  isUnlisted: boolean;
  showExtendPremium: '0' | '1';
}

/** The shop's menus as one list, with what is chosen in it, its price and the way on. */
export function useMenuShop(params: Partial<MenuScreenParams>) {
  const { dataModify } = params;
  const order = orderOf(params);
  const persons = order.reservations ?? [];
  const person = personOf(params);
  const bookedProducts = persons[person]?.reservation_products;
  const { send } = useSendingLock();

  const [bodyCourses, setBodyCourses] = useState<readonly Course[]>();
  const readCourses = async (catalogue: ShopMenu) => {
    const body = await readBodyCourses(order, catalogue);
    if (body) setBodyCourses(body);
    return body;
  };
  const { data, status, reload } = useShopMenu(params, async (question) => {
    const catalogue = await readMenu(question);
    if (!catalogue) return undefined;
    const courses = readCourses(catalogue);
    // They can wait until it goes on, unless only they tell which course is booked.
    const booked = listForChange(catalogue.menu_shop ?? [], bookedProducts) ?? [];
    const canWait = !dataModify || chosenMenus(booked).some(isCourse);
    await (canWait ? courses.catch(() => undefined) : courses);
    return catalogue;
  });

  const [held, setHeld] = useState<Held>({
    isDue: true,
    list: [],
    isUnlisted: false,
    showExtendPremium: '1',
  });
  const begin = (of: ShopMenu, categories = of.menu_shop ?? []): Held => {
    const { showExtendPremium } = held;
    if (!dataModify) {
      return {
        isDue: false,
        of,
        list: listForBooking(categories),
        isUnlisted: false,
        showExtendPremium:
          showExtendPremium === '0' ? showExtendPremium : extensionWithMattress(categories),
      };
    }
    const booked = listForChange(categories, bookedProducts, bodyCourses);
    const list = booked ?? listForBooking(categories, false);
    // Its options alone don't make the menu: the body takes the rest of the time.
    const isUnlisted = !!bookedProducts?.length && !chosenMenus(booked ?? []).some(isCourse);
    return { isDue: false, of, list, isUnlisted, showExtendPremium };
  };
  if (data?.menu_shop?.length && held.isDue && held.of !== data) setHeld(begin(data));
  const { list, isUnlisted, showExtendPremium } = held;
  const change = (changed: MenuList) =>
    setHeld((before) => ({ ...before, isDue: false, list: changed }));

  useEffect(() => {
    if (isUnlisted) showError(t('MenuShop.attention'), t('MenuShop.notListed'));
    // Each new list has begun with another menu than the one that is booked.
  }, [isUnlisted, held.of]);
  const greet = useEffectEvent(() => {
    if (!sameId(order.shop_id, PARTNER_SHOP)) return;
    const [title, text] = [t('MenuShop.partnerTitle'), t('MenuShop.partner')];
    showAlert({ title, message: text, dismissFromBackground: false, showNoticeIcon: true });
  });
  useEffect(() => greet(), []);

  // Who comes back begins with what the shop offers then.
  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  useEffect(() => {
    if (isFocused && wasLeft.current) {
      setHeld((before) => ({ ...before, isDue: true }));
      void withOverlay(reload);
    }
    wasLeft.current = !isFocused;
  }, [isFocused, reload]);

  const menus = chosenMenus(list);
  const ownCard = useAppSelector(({ auth }) => getMemberCardNo(auth)) || params.members_card_no;
  const isOne = isForOne(params);
  const concerned = isOne ? persons.slice(person, person + 1) : persons;
  const mattress = hasAddOn(list, 'if_use_premium_mattress');
  const question = `?${queryText([
    ['shop_id', order.shop_id],
    ['target_date', order.target_date],
    ['reservation_start_time', order.reservation_start_time],
    ['treatment_minutes', order.treatment_minutes],
    ['massage_foot', 0],
    ['number_of_customers', isOne ? 1 : order.max_pax],
    ...concerned.flatMap((one, index) =>
      reservationsQuery(index, {
        members_card_no: (isOne ? one.members_card_no : ownCard) ?? '',
        if_use_premium_mattress: mattress,
        nomination_type: one.nomination_type,
        therapist_id: one.therapist_id ?? '',
      }),
    ),
    ...menus.map(({ id }) => ['menu_ids[]', id] as const),
  ])}`;
  const price = useRead(list.length > 0 ? question : undefined, () => readBookingPrice(question));
  const priceText = price.data === undefined ? undefined : String(price.data);

  const goOn = async () => {
    if (list.length === 0) return reload();
    const category = list.find(({ menu }) => menu.some(({ selected }) => selected));
    // Another menu may need the courses where this one doesn't.
    const chosen = { menu_shop: category && [{ ...category, menu: menus }] };
    const courses =
      bodyCourses ?? (await unlessLeft(withOverlay(() => readBodyCourses(order, chosen))));
    if (!courses) return;
    const products = chosenProducts(list, order.treatment_minutes, courses);
    await goOnWith(
      {
        products,
        info: {
          image: category?.image,
          image_width: category?.image_width,
          image_height: category?.image_height,
          value: menus.map(({ name }) => name).join('\n'),
          menuIds: menus.map(({ id }) => id),
        },
        if_use_premium_mattress: mattress,
        if_use_university_option: hasAddOn(list, 'if_use_university_option'),
        totalPrice: priceText,
        showExtendPremium,
      },
      params,
    );
  };

  return {
    order,
    list,
    menus,
    previous: data?.order ?? [],
    status,
    reload,
    total: {
      text: priceText,
      first: '0 円',
      hasFailed: price.status === 'error',
      reload: price.reload,
    },
    chooseCourse: (category: Id, course: Menu) => change(withCourse(list, category, course)),
    switchOption: (category: Id, option: ListedMenu) => change(withOption(list, category, option)),
    goOn: () => send(() => goOn().catch((failure: unknown) => tellFailure(failure))),
    /** For one person, also where another menu would be for everybody. */
    repeat: (lines: readonly PreviousOrderLine[]) =>
      send(() =>
        goOnWith(
          { ...previousMenu(lines), showExtendPremium },
          { ...params, toConfirmUpdate: false },
        ),
      ),
  };
}
