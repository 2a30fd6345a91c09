import { dispatch, getState } from '@/data/access';
import { getReservationDetail, reservationUpdate } from '@/data/api/reservations';
import { sendOnce } from '@/data/requests/sendOnce';
import { getDataReservationDetail } from '@/data/store/actions/stack';
import { selectReservationDetail } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { recordOf, responseSuccess } from '@/data/util/response';
import { t } from '@/resources/translator';
import type { Flag, Id } from '@/types/base';
import type { RewardItem } from '@/types/coupon';
import type {
  ReservationDetail,
  ReservationEntry,
  ReservationProduct,
  ReservationUpdateAnswer,
} from '@/types/reservation';

import { getVoiceStatusInAccountSetting } from './bookingParams';
import { droppedCoupons } from './changeCoupons';
import { getTotalTreatmentMinute } from './courses';

/*
 * A reservation is changed by sending all of it again, with an entry for each person. Whoever
 * changes one builds the entries here and sends them from here.
 */

export type ProductIds = Record<string, Id>;

/** One person's part of an update. The change stamp has to be the one that was read last. */
export interface UpdateEntry {
  reservation_id?: Id;
  modified?: string;
  product_ids: ProductIds | '';
  reward_items?: RewardItem[];
  members_card_no?: Id | null;
  phone_no?: string | null;
  strength_of_pressure?: string;
  if_use_university_option?: Flag;
  /** The booked lines, for what shows them; they are not sent. */
  reservation_products?: ReservationProduct[];
  [field: string]: unknown;
}

export interface UpdateBody {
  comment?: string;
  reservations: UpdateEntry[];
  /** Ours: with another length somebody's menu may have changed. */
  isModifyTreatment?: boolean;
  [field: string]: unknown;
}

/** Products by their category. Two of one category both stay, the later one under its own id. */
export function productsByCategory(products: readonly ReservationProduct[] = []): ProductIds {
  const ids: ProductIds = {};
  for (const { category_id, product_id } of products) {
    const key = String(category_id || product_id);
    ids[key in ids ? String(product_id) : key] = String(product_id);
  }
  return ids;
}

/** For screens that look whether a product is booked. */
export const productsById = (products: readonly ReservationProduct[] = []): ProductIds =>
  Object.fromEntries(
    products.flatMap(({ product_id: id }) => (id ? [[String(id), String(id)]] : [])),
  );

/** The detail's yes is a text; anything else counts as no. */
const saidYes = (flag: Flag) => (flag === 'true' ? 1 : 0);

/**
 * A person of the reservation as it stands. What an update changes is laid over it. That there is no
 * therapist or member card is said with null.
 */
export const updateEntry = (person: ReservationEntry, changes: object = {}): UpdateEntry => ({
  is_subscriber: saidYes(person.is_subscriber),
  reservation_id: person.reservation_id,
  modified: person.modified,
  nomination_type: person.nomination_type,
  nomination_name: person.therapist_name,
  therapist_id: person.therapist_id ?? null,
  nomination_gender: person.gender,
  if_use_premium_mattress: saidYes(person.if_use_premium_mattress),
  if_use_university_option: person.if_use_university_option,
  strength_of_treatment: '',
  favorite_body_parts: person.favorite_body_parts,
  strength_of_pressure: person.strength_of_pressure,
  if_want_to_have_conversation: person.if_want_to_have_conversation,
  customer_name: person.customer_name,
  members_card_no: person.members_card_no ?? null,
  gender: person.gender,
  member_type: person.member_type,
  phone_no: person.phone_no,
  email_address: person.email_address,
  birth_date: person.birth_date,
  zip_code1: person.zip_code1,
  zip_code2: person.zip_code2,
  if_receive_mail_magazine: saidYes(person.if_receive_mail_magazine),
  is_senior_member_price: false,
  reward_items: person.reward_items ?? [],
  product_ids: productsByCategory(person.reservation_products),
  ...changes,
});

/** The wish of the account; until that has been read, a reservation keeps its own. */
export const conversationWish = (person: ReservationEntry) =>
  getState().stack.accountSetting
    ? getVoiceStatusInAccountSetting()
    : person.if_want_to_have_conversation;

/** What the account knows better than the reservation, for changes of the treatment itself. */
export const accountFields = (person: ReservationEntry) => ({
  if_want_to_have_conversation: conversationWish(person),
  email_address: person.email_address || getState().auth.userInfo?.email,
});

/** Coupons for single products go with all products of the person who has them. */
export function couponsFor(items: readonly RewardItem[], products: ProductIds | ''): RewardItem[] {
  const product_id = Object.values(products);
  return items.map((item) =>
    sameId(item.is_applicable_to_total_number_of_treatment_minutes, 0)
      ? { ...item, product_id }
      : item,
  );
}

/** The whole update. The coupons are those of the first person. */
export function updateBody(
  { reservations = [], number_of_customers }: ReservationDetail,
  entries: UpdateEntry[],
  changes: object = {},
): UpdateBody {
  const [first, ...others] = entries;
  const person: ReservationEntry = reservations[0] ?? {};
  const [target_date, time] = person.treatment_start_datetime?.split(' ') ?? [];
  return {
    shop_id: person.mst_shop_id,
    shop_name: person.shop_name,
    target_date: target_date || null,
    comment: person.message_to_shop,
    max_pax: number_of_customers || '1',
    treatment_minutes: getTotalTreatmentMinute(person.reservation_products),
    reservations: first
      ? [
          { ...first, reward_items: couponsFor(first.reward_items ?? [], first.product_ids) },
          ...others,
        ]
      : [],
    reservation_start_time: time?.slice(0, 5) ?? null,
    accepted_terms: 'on',
    accepted_cancellation: 'on',
    customer_id: getCustomerID(getState().auth),
    ...changes,
  };
}

/** What came of an update that was carried out. */
export interface Updated extends ReservationUpdateAnswer {
  /** What the server has dropped because it no longer applies. */
  droppedCoupons?: RewardItem[];
}

const couponIds = (items: readonly RewardItem[] | null = []) =>
  (items ?? []).map(({ reward_item_id: id }) => String(id)).sort();

/** Whether a person's reservation is all that an update was to make of it. */
function isAsSent(person: ReservationEntry, sent: UpdateEntry): boolean {
  const isSame = (field: keyof ReservationEntry & string) =>
    sent[field] === undefined || sameId(person[field] as Id, sent[field] as Id);
  const isSameFlag = (field: 'if_use_premium_mattress' | 'if_use_university_option') =>
    sent[field] === undefined || isTrue(person[field]) === isTrue(sent[field] as Flag);
  const products = Object.values(sent.product_ids).map(String);
  return (
    (['nomination_type', 'members_card_no', 'phone_no', 'strength_of_pressure'] as const).every(
      isSame,
    ) &&
    (sent.nomination_type !== 'PERSONAL' || isSame('therapist_id')) &&
    isSameFlag('if_use_premium_mattress') &&
    isSameFlag('if_use_university_option') &&
    // The mattress may be a line of its own.
    (person.reservation_products ?? []).every(
      (line) => isTrue(line.if_use_premium_mattress) || products.includes(String(line.product_id)),
    ) &&
    String(couponIds(person.reward_items)) === String(couponIds(sent.reward_items))
  );
}

/**
 * What an update has done whose answer was lost; null when the reservation is as it was. After a
 * refusal somebody else may have changed it: then it has to be as it was sent in every point.
 */
async function findUpdated(
  body: UpdateBody,
  isRefused = false,
): Promise<ReservationUpdateAnswer | null | undefined> {
  const [sent] = body.reservations;
  const card = getMemberCardNo(getState().auth);
  const detail = await recordOf(getReservationDetail(sent?.reservation_id ?? '', card));
  if (!detail) return undefined;
  const persons = detail.reservations ?? [];
  const [first = {}] = persons;
  const start = `${String(body.target_date)} ${String(body.reservation_start_time)}`;
  const isDone =
    first.modified !== sent?.modified &&
    !!first.treatment_start_datetime?.startsWith(start) &&
    sameId(first.nomination_type, sent?.nomination_type as Id | undefined) &&
    getTotalTreatmentMinute(first.reservation_products) === Number(body.treatment_minutes) &&
    body.reservations.every(({ reservation_id, product_ids }) => {
      const person = persons.find((one) => sameId(one.reservation_id, reservation_id));
      const booked = productsById(person?.reservation_products);
      return Object.values(product_ids).every((id) => id in booked);
    });
  if (!isDone) return null;
  const isExact =
    sameId(first.message_to_shop, body.comment) &&
    body.reservations.every((entry) =>
      persons.some(
        (one) => sameId(one.reservation_id, entry.reservation_id) && isAsSent(one, entry),
      ),
    );
  if (isRefused && !isExact) return null;
  const reward_error = (first.reward_items ?? []).length < (sent?.reward_items ?? []).length;
  return {
    data: persons.map(({ reservation_id, modified }) => ({
      reservation_id,
      modified,
      reward_error,
    })),
  };
}

/** The record of the store if it is of that reservation. */
function heldDetail(id: Id | undefined): ReservationDetail {
  const held = selectReservationDetail(getState());
  const isHeld = held.reservations?.some((person) => sameId(person.reservation_id, id));
  return isHeld ? held : {};
}

/** The record of the store no longer is what the server has; it stays until the next read has ended. */
export function markChanged(id: Id | undefined): void {
  const held = heldDetail(id);
  if (held.reservations) dispatch(getDataReservationDetail({ ...held, hasChanged: true }));
}

/** Nothing when nothing was sent, as during maintenance; fails when the server refuses. */
export async function sendUpdate({
  reservations,
  ...body
}: UpdateBody): Promise<Updated | undefined> {
  const update = {
    ...body,
    reservations: reservations.map(({ reservation_products, ...entry }) => entry),
  };
  // Another change of the same reservation is another deed.
  const updated = await sendOnce(`change ${JSON.stringify(update)}`, {
    send: async () => {
      const answer = await reservationUpdate(update);
      if (answer && !responseSuccess(answer)) throw answer;
      return answer && (answer.data ?? {});
    },
    find: () => findUpdated(update),
    findRefused: () => findUpdated(update, true),
    texts: { undone: t('completeBooking.notChanged'), unknown: t('completeBooking.maybeChanged') },
  });
  if (!updated) return undefined;
  markChanged(reservations[0]?.reservation_id);
  const hasDropped = isTrue(updated.data?.[0]?.reward_error);
  return { ...updated, ...(hasDropped && { droppedCoupons: await droppedCoupons(update) }) };
}

/** The record as it is after an update, with the stamps that the next one needs. */
export function afterUpdate(
  detail: ReservationDetail,
  { reservations: entries, comment }: UpdateBody,
  { data: updated = [], droppedCoupons: dropped = [] }: Updated,
): ReservationDetail {
  return {
    ...detail,
    hasChanged: false,
    reservations: detail.reservations?.map((person, index): ReservationEntry => {
      const isSame = (other: { reservation_id?: Id }) =>
        sameId(other.reservation_id, person.reservation_id);
      const sent = entries.find(isSame);
      return {
        ...person,
        members_card_no: sent?.members_card_no ?? person.members_card_no,
        phone_no: sent?.phone_no ?? person.phone_no,
        strength_of_pressure: sent?.strength_of_pressure ?? person.strength_of_pressure,
        if_use_university_option: sent?.if_use_university_option ?? person.if_use_university_option,
        reservation_products: sent?.reservation_products ?? person.reservation_products,
        reward_items: (sent?.reward_items ?? person.reward_items)?.filter(
          (coupon) => !dropped.includes(coupon),
        ),
        message_to_shop: index === 0 ? (comment ?? person.message_to_shop) : person.message_to_shop,
        modified: updated.findLast(isSame)?.modified ?? person.modified,
      };
    }),
  };
}

/** What one screen changes; the rest of the reservation stays as the server has it. */
export interface ReservationChange {
  person: (person: ReservationEntry, index: number) => object;
  /** Read right before the update is sent. */
  body?: () => object | Promise<object>;
}

/**
 * Reads the reservation again, sends it with the change, and stores what it has become. Nothing when
 * a request was not sent; fails with the server's refusal, or when the reservation can't be read.
 */
export async function changeReservation(
  id: Id,
  change: ReservationChange,
): Promise<Updated | undefined> {
  const answer = await getReservationDetail(id);
  if (!answer) return undefined;
  const fresh = answer.data;
  if (!responseSuccess(answer) || !fresh.reservations?.length) throw answer;

  const held = heldDetail(id);
  const coupons = held.reservations?.[0]?.reward_items;
  const entries = fresh.reservations.map((person, index) =>
    updateEntry(person, {
      ...(index === 0 && coupons && { reward_items: coupons }),
      ...change.person(person, index),
    }),
  );
  const body = updateBody(fresh, entries, await change.body?.());
  const updated = await sendUpdate(body);
  if (!updated) return undefined;

  // The menus to choose from are those of the screen's own read.
  const reservations = fresh.reservations.map((person, index) => ({
    ...person,
    menu_common: held.reservations?.[index]?.menu_common ?? person.menu_common,
  }));
  dispatch(
    getDataReservationDetail(afterUpdate({ ...held, ...fresh, reservations }, body, updated)),
  );
  return updated;
}
