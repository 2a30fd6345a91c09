import type { FastifyInstance } from 'fastify';

import type { CustomiseCategory, Menu as MenuRecord, ShopMenu, TrialOption } from '../appTypes';
import {
  categories,
  courses,
  filled,
  MATTRESS,
  menuImage,
  type Menu,
  menuById,
  menusFor,
  optionMenus,
  options,
  personPrice,
  product,
} from '../catalogue';
import { menuPackages } from '../menuPackages';
import { known, Query, wishOf } from '../query';
import { chance } from '../random';
import { Refusal } from '../refusal';
import { productLines } from '../reservations';
import { assign, dayOf } from '../rules';
import { hostOf, lengthAt } from '../shopCards';
import type { Shop, World } from '../world';

/** Courses, menus, options and what they cost. */
export const register = (app: FastifyInstance, world: World): void => {
  app.get('/api/v2/treatment_menu/tm_available_courses_minutes', (request) => {
    const shop = new Query(request, world).shop();
    const flag = (yes: boolean) => (yes ? '1' : '0');
    return Object.fromEntries(
      categories.map((category, index): [string, CustomiseCategory] => [
        category.id,
        {
          category_id: category.id,
          name: category.name,
          character: category.character,
          color: category.color,
          display_order_1: String(index + 1),
          is_body: flag(category.part === 'body'),
          is_foot: flag(category.part === 'foot'),
          is_head: flag(category.part === 'head'),
          is_hand: flag(category.part === 'hand'),
          is_neck: flag(category.part === 'neck'),
          is_calf: flag(category.part === 'calf'),
          products: courses(shop, category)
            .filter((one) => (one.minutes ?? 0) <= shop.longest)
            .map((one) => ({ id: one.id, treatment_minutes: one.minutes, price: one.price })),
        },
      ]),
    );
  });

  app.get('/api/v2/treatment_menu/tm_available_body_courses_minutes', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const isOffered = (minutes: number) =>
      minutes >= 30 &&
      lengthAt(shop, minutes) === minutes &&
      !(shop.lacksLengths && chance(world.seed, 'lacks', shop.no, query.date(), minutes) < 0.4);
    return {
      status: 200,
      data: courses(shop, categories[0])
        .filter((one) => isOffered(one.minutes ?? 0))
        .map((one) => ({ id: one.id, treatment_minutes: one.minutes })),
    };
  });

  app.get('/api/v2/reservations/total_price.json', (request) => {
    const shop = new Query(request, world).shop();
    return [
      {
        sales_price: shop.price,
        current_member_price: shop.price,
        current_treatment_minutes: 60,
        setting_price_display: shop.hidePrice ? 1 : 0,
      },
    ];
  });

  app.get('/api/v2/reservations/compute_total_prices.json', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const total = query
      .persons()
      .map((one) => personPrice(shop, one.productIds, one.wish, one.mattress))
      .reduce((sum, price) => sum + price, 0);
    return { status: 200, representative_total: total };
  });

  app.get('/api/v2/reservations/get_total_price_booking', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const minutes = query.number('treatment_minutes', 60);
    const menus = query.list('menu_ids').flatMap((id) => menuById(id)?.productIds ?? []);
    const chosen = [...new Set([...menus, ...query.list('product_ids')])];
    const extras = options.filter((one) => query.list('option_ids').includes(String(one.id)));
    // Timed options and the feet take their minutes from the body.
    const productIds = filled(shop, minutes, [
      ...chosen,
      ...(query.number('massage_foot') ? ['23102015'] : []),
      ...extras.flatMap((one) => one.items.map((item) => item.product_id)),
    ]);
    const total = query
      .persons()
      // In a reservation that is being changed each person has products of their own.
      .map(({ productIds: own, wish, mattress }) =>
        personPrice(shop, own.length ? own : productIds, wish, mattress),
      )
      .reduce((sum, price) => sum + price, 0);
    return { status: 200, data: `${total.toLocaleString('en')} 円` };
  });

  app.get('/api/v2/reservations/get_premium_mattress_and_msg_foot', (request) => {
    const query = new Query(request, world);
    return {
      premium_mattress: true,
      massage_foot: query.number('treatment_minutes', 60) > 15 ? 1 : 0,
      massage_foot_default: query.shop().footByDefault ? 1 : 0,
    };
  });
  app.get('/api/v2/reservations/get_premium_mattress', () => ({ premium_mattress: true }));

  app.get('/api/v2/treatment_menu/get_trial_option_of_shop.json', (request) => {
    const host = hostOf(request);
    const minutes = new Query(request, world).number('treatment_minutes', 60);
    const data = options
      .filter((one) => one.items.every((item) => (item.treatment_minutes ?? 0) < minutes))
      .map((one): TrialOption => ({
        id: one.id,
        name: one.name,
        icon: `${host}/images/badges/0.png`,
        image: one.combined ? '' : `${host}/images/menu_banners/option.png`,
        description: one.description,
        is_combined: one.combined,
        pm_displayed: one.mattress ? 0 : 1,
        select_items: one.items,
      }));
    return { status: 200, data };
  });

  const menuRecord = (shop: Shop, menu: Menu, host: string): MenuRecord => ({
    id: menu.id,
    name: menu.name,
    image: `${host}/images/menu_customize/${menu.image}`,
    image_width: 680,
    image_height: 510,
    total_price: personPrice(shop, menu.productIds, { type: 'NONE' }, false),
    is_course_menu: menu.course ? '1' : '0',
    is_combined: menu.course ? '0' : '1',
    treatment_minutes: menu.minutes,
    if_use_premium_mattress: menu.productIds.includes(MATTRESS) ? '1' : '0',
    if_use_university_option: '0',
    menu_items: menu.productIds.map((id) => {
      const line = product(shop, id);
      return {
        product_id: id,
        name: line?.name,
        price: String(line?.price ?? 0),
        treatment_minutes: String(line?.minutes ?? 0),
        if_use_premium_mattress: id === MATTRESS ? '1' : '0',
        if_use_university_option: '0',
      };
    }),
  });

  app.get('/api/v2/treatment_menu/get_menu_of_shop.json', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const host = hostOf(request);
    const minutes = query.number('treatment_minutes', 60);
    const [body, ...sets] = menusFor(minutes);
    const extras = optionMenus.map((menu) => menuRecord(shop, menu, host));
    const category = (
      id: number,
      [name, file]: [string, string],
      open: number,
      menus: Menu[],
      text = '',
    ) => ({
      id,
      name,
      description: text,
      open,
      image: `${host}/images/menu_banners/${file}.png`,
      image_width: 680,
      image_height: 216,
      premium_mattress_default: false,
      is_new_member: false,
      menu: [...menus.map((menu) => menuRecord(shop, menu, host)), ...extras],
    });
    // The others of a group are known by their cards, if at all.
    const card = query.text('member_card_no');
    const customer =
      world.customerById(query.text('customer_id')) ??
      world.customers.find(({ record }) => card && record.members_card_no === card);
    const visits = world.visitsOf(customer);
    const last = visits.find((one) => one.minutes === minutes) ?? visits[0];
    const answer: ShopMenu = {
      menu_shop: [
        category(
          11,
          ['おすすめ', 'recommended'],
          1,
          [body, ...sets.slice(0, 1)],
          '迷ったらこちらから',
        ),
        ...(sets.length
          ? [category(12, ['セット', 'sets'], 3, sets, '気になる部位を組み合わせて')]
          : []),
        category(13, ['もみほぐし', 'body'], 0, [body]),
      ],
      order: (last ? productLines(shop, last) : []).map((line) => ({
        mst_product_id: line.product_id,
        product_name: line.product_name,
        price: line.sales_price,
        if_use_premium_mattress: line.if_use_premium_mattress ?? 0,
        if_use_university_option: 0,
        is_available: last.minutes === minutes,
      })),
      // At today's price of this shop, whoever has treated the customer then.
      order_last_price: last
        ? personPrice(shop, last.productIds, { type: 'NONE' }, last.mattress)
        : 0,
    };
    return { status_code: 200, data: answer };
  });

  app.get('/api/v2/treatment_menu/get_product_name_of_shop_by_ids', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const ids = query.text('selected_product_ids').split(',').filter(Boolean);
    return {
      status: 200,
      data: {
        id: 1,
        name: ids.map((id) => product(shop, id)?.name ?? '').join(' ＋ '),
        image: `${hostOf(request)}/images/menu_customize/${menuImage(shop, ids)}`,
        image_width: 680,
        image_height: 510,
      },
    };
  });

  app.get('/api/v2/reservations/verify_menu_select_when_reservation', (request) => {
    const query = new Query(request, world);
    const shop = query.shop();
    const minutes = query.number('treatment_minutes', 60);
    const lines = query
      .list('product_ids')
      .map((id) =>
        known(product(shop, id), '選択したメニューは、この店舗ではご利用いただけません。'),
      );
    if (lines.reduce((sum, line) => sum + (line.minutes ?? 0), 0) > minutes) {
      throw new Refusal('メニューの合計時間が、ご予約の時間を超えています。');
    }
    // Whoever wants nobody in particular has no entry here.
    const wanted = query
      .list('therapist_ids')
      .map((id) => wishOf(/\d/.test(id) ? 'PERSONAL' : id, id));
    const wishes = query.persons().map((_, person) => wanted[person] ?? wishOf('NONE'));
    const days = dayOf(world, shop, query.date(), query.replaced());
    if (!assign(days, query.time() ?? 0, minutes, wishes)) {
      throw new Refusal('この時間は、ほかのお客様の予約が入りました。');
    }
    return { status: 200 };
  });

  app.post('/api/v2/treatment_menu/tm_get_history_menu', (request) => {
    const body = request.body as Record<string, unknown>;
    const shop = known(world.shopById(body.shop_id));
    const minutes = Number(body.treatment_minutes) || 60;
    const before = world
      .visitsOf(world.who(request))
      .filter((one) => one.minutes === minutes)
      .map((one) => one.productIds);
    const booked = world.bookings.find((one) => String(one.id) === String(body.reservation_id));
    if (booked?.minutes === minutes) before.push(booked.productIds);
    const wish = wishOf(body.nomination_type, body.therapist_id);
    return {
      // The app adds what the booked options cost.
      menu_common: menuPackages(shop, minutes, before, (ids) =>
        personPrice(shop, ids, wish, false),
      ),
      display_button_add_coupon: true,
    };
  });
};
