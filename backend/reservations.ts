/*
 * Turns stored bookings into the answers the app reads: the full detail of a party, a short
 * summary of it for the history, and the therapists its persons asked for. A party is the bookings
 * that share one group, one booking for each person, all at the same shop and time. The detail
 * runs each booking through the line, name and price helpers, while the summary uses the same
 * helpers on the first person and lists the others through their therapists. Both read the first
 * booking, so they need a party that is not empty. Nothing here changes the world.
 */
import type {
  FutureReservation,
  ReservationDetail,
  ReservationEntry,
  ReservationProduct,
  ReservationTherapist,
} from './appTypes';
import { MATTRESS, menuImage, nominationFee, personPrice, product } from './catalogue';
import { menuPackages } from './menuPackages';
import { portraitOf } from './nominations';
import { isYes } from './query';
import { shopCommon } from './shopCards';
import { toTime } from './time';
import type { Booking, Shop, World } from './world';

/**
 * A cancelled booking is missing even from its own party, so the result can be empty; check that
 * before handing it to detail or summary, which would throw.
 */
export const partyOf = (world: World, booking: Booking): Booking[] =>
  world.bookings.filter((one) => one.group === booking.group && one.status === 'RESERVED');

/**
 * The date is the business date and the start counts minutes from its midnight, so a start of 1530
 * on 2027-01-06 means half past one in the following night.
 */
export const startOf = (booking: Booking): string => `${booking.date} ${toTime(booking.start)}:00`;

/**
 * Gives one line for each different product of a booking, with the mattress as a line of its own
 * when the booking has it.
 */
export const productLines = (shop: Shop, booking: Booking): ReservationProduct[] => {
  // Ids the shop doesn't know fall out here through the empty list, and again below, so an unknown
  // id costs its line but doesn't throw.
  const courses = booking.productIds.flatMap((id) => product(shop, id) ?? []);
  // Products with a part are courses. Their names are joined for menu_name, so two courses A and B
  // both carry "A＋B" there, while product_name keeps the single name.
  const menu = courses.filter(({ part }) => part).map(({ name }) => name);
  // The mattress is added before duplicates go, so it gets one line even if its id is among the
  // products too: ids 1, 1, 2 with a mattress give 1, 2 and the mattress, in that order.
  return [...booking.productIds, ...(booking.mattress ? [MATTRESS] : [])]
    .filter((id, index, all) => all.indexOf(id) === index)
    .flatMap((id) => {
      const line = product(shop, id);
      if (!line) return [];
      // Spreading false, 0 or undefined adds no key. That is how trial_type stays away from
      // courses and from options without minutes.
      return {
        product_id: Number(id),
        category_id: line.categoryId,
        category_type: line.part?.toUpperCase() ?? 'OPTION',
        treatment_minutes: line.minutes,
        sales_price: line.price,
        product_name: line.name,
        menu_name: line.part ? menu.join('＋') : line.name,
        is_course_menu: line.part ? 1 : 0,
        // Treatments that customers get to know beside their course.
        ...(!line.part && line.minutes && { trial_type: 1 }),
        is_combined: line.part ? '0' : '1',
        ...(id === MATTRESS && { if_use_premium_mattress: '1' }),
      };
    });
};

/**
 * A PERSONAL wish is not in the table, so it falls through to the name of the booked therapist,
 * and to empty text if there is none. The cast merely satisfies the type checker; other types do
 * reach this lookup.
 */
export const nominationName = (world: World, { nomination, therapistId }: Booking): string =>
  ({ NONE: '指名しない', MALE: '男性', FEMALE: '女性' })[nomination.type as 'NONE'] ??
  world.therapistById(therapistId)?.name ??
  '';

/**
 * Only null and undefined become empty text; false and 0 are kept as "false" and "0". Defaults put
 * behind it with || therefore apply to missing and empty values alike.
 */
const text = (value: unknown) => (value === null || value === undefined ? '' : String(value));

/**
 * Builds one person's part of the detail. The customer's fields come from the booking's own person
 * record, so persons of one party can differ in them.
 */
const entry = (world: World, shop: Shop, booking: Booking, host: string): ReservationEntry => {
  const { person, nomination, therapistId } = booking;
  // A therapist is assigned even when nobody was asked for, so therapist_gender can be filled
  // while therapist_id stays null.
  const therapist = world.therapistById(therapistId);
  // Everything without a part counts as an option. The price callback below adds these ids to the
  // courses it is given, so package prices include the options, the nomination and the mattress of
  // this booking.
  const options = booking.productIds.filter((id) => !product(shop, id)?.part);
  return {
    reservation_id: booking.id,
    reservation_code: `R${booking.group}`,
    modified: booking.modified,
    mst_shop_id: shop.id,
    shop_name: shop.name,
    treatment_start_datetime: startOf(booking),
    reservation_products: productLines(shop, booking),
    menu_common: menuPackages(shop, booking.minutes, [booking.productIds], (ids) =>
      personPrice(shop, [...ids, ...options], nomination, booking.mattress),
    ),
    nomination_type: nomination.type,
    therapist_id: nomination.type === 'PERSONAL' ? therapistId : null,
    therapist_name: nominationName(world, booking),
    therapist_gender: therapist?.sex,
    nomination_fee: nominationFee(nomination),
    gender: text(person.gender),
    customer_name: text(person.customer_name),
    members_card_no: text(person.members_card_no),
    member_type: text(person.member_type) || 'APP',
    phone_no: text(person.phone_no),
    email_address: text(person.email_address),
    birth_date: text(person.birth_date),
    zip_code1: text(person.zip_code1),
    zip_code2: text(person.zip_code2),
    is_subscriber: String(isYes(person.is_subscriber)),
    if_receive_mail_magazine: String(isYes(person.if_receive_mail_magazine)),
    if_use_premium_mattress: String(booking.mattress),
    if_use_university_option: isYes(person.if_use_university_option) ? 1 : 0,
    favorite_body_parts: person.favorite_body_parts ?? null,
    strength_of_pressure: text(person.strength_of_pressure) || 'NORMAL',
    if_want_to_have_conversation: text(person.if_want_to_have_conversation) || 'DOES_NOT_MATTER',
    message_to_shop: booking.message,
    reward_items: booking.coupons as unknown as ReservationEntry['reward_items'],
    is_apply_therapist_offer: isYes(person.is_apply_therapist_offer),
    menu_image: `${host}/images/menu_customize/${menuImage(shop, booking.productIds)}`,
    image_width: 680,
    image_height: 510,
    total_amount_of_price: booking.price,
  };
};

/**
 * Takes the shop from the first booking and uses it for the whole party, which holds because book
 * gives one group a single shop.
 */
export const detail = (
  world: World,
  party: Booking[],
  host: string,
): ReservationDetail & Record<string, unknown> => {
  const shop = world.shopById(party[0].shopId)!;
  return {
    status: 200,
    number_of_customers: String(party.length),
    is_availble_university_option: shop.forRunners ? 1 : 0,
    shop: [
      {
        ...shopCommon(shop, { host }),
        shop_id: shop.no,
        tel: shop.phone,
        zip: shop.zip.replace('-', ''),
        image_all: shop.photos
          .slice(0, 3)
          .map((image) => ({ status: '0', shop_no: shop.no, image })),
      },
    ],
    reservations: party.map((one) => ({
      ...entry(world, shop, one, host),
      status: one.status,
    })),
  };
};

/** Whom each person of a party has asked for; nothing when nobody has. */
export const therapistsOf = (
  world: World,
  party: Booking[],
  host: string,
): ReservationTherapist[] => {
  // One wish is enough to list everybody: NONE and FEMALE together give two entries, in the order
  // of the party. An empty party gives an empty list.
  if (party.every(({ nomination }) => nomination.type === 'NONE')) return [];
  return party.map((one) => {
    const therapist = world.therapistById(one.therapistId)!;
    // Id and portrait are shown for PERSONAL alone. With the other wishes the name is a label such
    // as 女性, though a therapist has already been assigned.
    const named = one.nomination.type === 'PERSONAL';
    return {
      id: one.id,
      mst_therapist_id: named ? therapist.id : null!,
      therapist_name: nominationName(world, one),
      therapist_image: named ? portraitOf(host, therapist) : '',
      gender: therapist.sex,
      nomination_type: one.nomination.type,
      nomination_fee: nominationFee(one.nomination),
    };
  });
};

/** A reservation of the history, with all its persons. */
export const summary = (world: World, party: Booking[], host: string): FutureReservation => {
  // Id, products and nomination are those of the first person; number_of_customers and therapists
  // cover the whole party.
  const [first] = party;
  const shop = world.shopById(first.shopId)!;
  return {
    reservation_id: first.id,
    reservation_code: `R${first.group}`,
    shop_name: shop.name,
    image: { shop_no: shop.no, image: shop.photos[0] },
    url_type: shop.urlType,
    url_for_booking_online_sp: shopCommon(shop, { host }).url_for_booking_online_sp,
    start_datetime: startOf(first),
    number_of_customers: party.length,
    reservation_products: productLines(shop, first),
    nomitation_type: first.nomination.type === 'NONE' ? '指名なし' : nominationName(world, first),
    nomination_type: first.nomination.type,
    therapist_name: first.nomination.type === 'PERSONAL' ? nominationName(world, first) : '',
    therapists: therapistsOf(world, party, host),
  };
};
