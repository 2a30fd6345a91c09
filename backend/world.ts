import type { FastifyRequest } from 'fastify';

import { makeCustomers } from './customers';
import { peculiarities, prefectures, shopRows } from './data/shops';
import { atTwoShops, strongPoints, therapistComments, therapistNames } from './data/therapists';
import { firstBookings, regularTherapists } from './pastBookings';
import { Purse } from './purse';
import { between, chance, pick } from './random';
import { Refusal } from './refusal';
import { addDays, businessMoment, instantOf, stamp, toTime } from './time';

export type Shop = {
  /** The chain's internal id; what customers and addresses use is `no`. */
  id: number;
  no: string;
  name: string;
  place: string;
  prefId: number;
  pref: string;
  latitude: number;
  longitude: number;
  zip: string;
  address: string;
  access: string;
  phone: string;
  /** Minutes after midnight, up to 29:00. */
  open: number;
  close: number;
  /** Price of the 60-minute body course. */
  price: number;
  openedOn: string;
  closedOn: string[];
  closedUntil: string;
  photos: string[];
  brand: string;
  /** Shortest and longest treatment in minutes. */
  shortest: number;
  longest: number;
  /** On some days it lacks some lengths. */
  lacksLengths: boolean;
  /** Foot treatment is chosen unless the customer wants none. */
  footByDefault: boolean;
  /** 1 booked here, 2 on a web page of its own. */
  urlType: 1 | 2;
  online: boolean;
  hidePrice: boolean;
  /** Offers foot care for runners beside a course. */
  forRunners: boolean;
  membersOnly: boolean;
  carPark: number;
  bicyclePark: number;
  /** "0" none, "1" offer, "2" notice, "3" closed for a while. */
  noticeKind: '0' | '1' | '2' | '3';
  notice: string;
};

export type Therapist = {
  id: number;
  shopId: number;
  /** Some work at another shop as well. */
  secondShopId?: number;
  name: string;
  /** 1 male, 2 female. */
  sex: 1 | 2;
  comment: string;
  strong: string[];
  years: number;
  rating: number;
};

/** "PERSONAL" lists whom the customer wants: ids, "MALE" and "FEMALE"; any of them will do. */
export type Nomination = { type: 'NONE' | 'MALE' | 'FEMALE' | 'PERSONAL'; choices?: string[] };

/** One person's place. A party of three is three bookings with the same `group`. */
export type Booking = {
  id: number;
  group: number;
  customerId: number | null;
  shopId: number;
  date: string;
  start: number;
  minutes: number;
  nomination: Nomination;
  therapistId: number;
  status: 'RESERVED' | 'CANCELLED';
  productIds: string[];
  mattress: boolean;
  price: number;
  coupons: Record<string, unknown>[];
  message: string;
  modified: string;
  /** Name, contact and wishes as they were sent. */
  person: Record<string, unknown>;
  review?: Record<string, unknown>;
  /** An older system has kept the courses without their therapists, or nothing but the visit. */
  isOld?: 'courses' | 'visit';
  /** Has arrived, and pays in the app. */
  isCheckedIn?: boolean;
  /** What was paid in the app, in the words of its answer. */
  payment?: Record<string, unknown>;
  /** Bonus points that came with that. */
  earned?: number;
};

export type Customer = {
  id: number;
  password: string;
  story: string;
  state: 'active' | 'blacklisted' | 'new address' | 'not activated' | 'deleted';
  /** Must accept the new terms before the next booking. */
  termsOpen: boolean;
  /** The new generation of screens comes to customers one after the other. */
  hasOlderScreens: boolean;
  /** The account record as the app reads it. */
  record: Record<string, unknown> & {
    members_card_no: string;
    name: string;
    email: string;
    phone_no: string;
    birth_date: string;
  };
  settings: { setting_id: string; setting_value: string }[];
  /** Shop numbers. */
  favouriteShops: string[];
  /** By shop number: "1" liked, "2" not. */
  likes: Record<string, string>;
  /** A therapist at one shop; the newest first. */
  favouriteTherapists: { therapistId: number; shopId: number }[];
  /** The coupons the customer has, by id, with the day of use or an empty text. */
  coupons: Record<string, string>;
  devices: string[];
};

export type Message = { to: string; title: string; text: string; at: string; code?: string };

export type Level = 0 | 1 | 2 | 3;

const YEN = [2980, 3480, 3980, 3980, 4280];
const CLOSING = [23, 23, 24, 25, 27, 29, 29];
const NOTICES = [
  ['1', '平日11時から16時のご来店で、もみほぐし60分が300円引きになります。'],
  ['2', 'ビルの点検のため、エレベーターが一部の時間でご利用いただけません。'],
  ['2', '駐輪場は店舗裏手にございます。'],
] as const;

export class World {
  readonly shops: Shop[];
  readonly therapists: Therapist[];
  readonly customers: Customer[];
  readonly bookings: Booking[];
  readonly purse: Purse;
  /** Token to customer id. */
  readonly sessions = new Map<string, number>();
  /** Tokens of a step, such as a new password, to the customer whom they stand for. */
  readonly stepTokens = new Map<string, number>();
  readonly mails: Message[] = [];
  readonly texts: Message[] = [];
  /** Addresses and numbers that have a code they haven't used yet. */
  readonly openCodes = new Set<string>();
  readonly startDate: string;
  /** Level 1 or 3 ends by itself when the clock reaches `until`. */
  readonly maintenance: { level: Level; from: number; until: number };
  flags: Record<string, unknown> = {};
  /** Milliseconds between the machine's clock and the stand-in's. */
  shift = 0;
  /** Seconds by which the chain's clock lags behind everybody else's. */
  behind = 0;
  private lastId = 9000;
  private changes = 0;

  /** A `frozen` clock stands still, for tests. */
  constructor(
    readonly seed: string,
    now: number | undefined,
    private readonly frozen: boolean,
  ) {
    this.frozenAt = now ?? Date.now();
    if (!frozen && now !== undefined) this.shift = now - Date.now();
    this.startDate = this.businessNow().date;
    this.maintenance = { level: 0, from: this.now(), until: this.now() };
    this.shops = this.makeShops();
    this.therapists = this.shops.flatMap((shop) => this.makeTherapists(shop));
    for (const [id, no] of atTwoShops) {
      this.therapistById(id)!.secondShopId = this.shopByNo(no)!.id;
    }
    this.customers = makeCustomers(this.startDate);
    this.bookings = firstBookings(this);
    for (const customer of this.customers) {
      customer.favouriteTherapists = regularTherapists(this.bookings, customer.id);
    }
    this.purse = new Purse(this);
  }

  private frozenAt: number;

  now(): number {
    return this.frozen ? this.frozenAt : Date.now() + this.shift;
  }

  jump(to: number): void {
    if (this.frozen) this.frozenAt = to;
    else this.shift = to - Date.now();
  }

  get level(): Level {
    const { level, until } = this.maintenance;
    return (level === 1 || level === 3) && this.now() >= until ? 0 : level;
  }

  setLevel(level: Level, minutes = 60): void {
    const from = this.now();
    Object.assign(this.maintenance, { level, from, until: from + minutes * 60_000 });
  }

  businessNow() {
    return businessMoment(this.now() - this.behind * 1000);
  }

  stampNow(): string {
    return stamp(this.now());
  }

  isOver(booking: Booking): boolean {
    return instantOf(booking.date, booking.start + booking.minutes) <= this.now();
  }

  /** A visit is past once it is paid, also a little early. Whoever has checked in pays in the app. */
  private isPast(booking: Booking): boolean {
    return booking.isCheckedIn ? !!booking.payment : this.isOver(booking);
  }

  /** Treatments that a customer has had, the newest first. Those of companions don't count. */
  visitsOf(customer: Customer | undefined): Booking[] {
    const groups = new Set<number>();
    return this.bookings
      .filter((one) => customer && one.customerId === customer.id)
      .filter((one) => one.status === 'RESERVED' && this.isPast(one))
      .filter(({ group }) => !groups.has(group) && groups.add(group))
      .sort((a, b) => `${b.date}${toTime(b.start)}`.localeCompare(`${a.date}${toTime(a.start)}`));
  }

  /** The account as the app reads it, with what follows from the visits. */
  accountOf(customer: Customer): Customer['record'] {
    const { record } = customer;
    const visits = this.visitsOf(customer);
    const { date } = this.businessNow();
    // Royal members are judged from January to June and from July to December.
    const since = `${date.slice(0, 4)}-${date.slice(5, 7) < '07' ? '01' : '07'}-01`;
    return {
      ...record,
      current_treatment_minutes: visits
        .filter((one) => one.date >= since)
        .reduce((sum, one) => sum + one.minutes, 0),
      number_of_visits: Math.max(Number(record.number_of_visits), visits.length),
      treatment_start_datetime: visits[0]
        ? `${visits[0].date} ${toTime(visits[0].start)}:00`
        : record.treatment_start_datetime,
    };
  }

  /** Each change gets a stamp of its own, also when several fall into one second. */
  changeStamp(): string {
    this.changes += 1;
    return stamp(this.now() + this.changes * 1000);
  }

  nextId(): number {
    this.lastId += 1;
    return this.lastId;
  }

  shopById(id: unknown): Shop | undefined {
    return this.shops.find((shop) => String(shop.id) === String(id));
  }

  shopByNo(no: unknown): Shop | undefined {
    return this.shops.find((shop) => shop.no === String(no));
  }

  therapistById(id: unknown): Therapist | undefined {
    return this.therapists.find((one) => String(one.id) === String(id));
  }

  therapistsOf(shop: Shop): Therapist[] {
    return this.therapists.filter((one) => [one.shopId, one.secondShopId].includes(shop.id));
  }

  customerById(id: unknown): Customer | undefined {
    return this.customers.find((one) => String(one.id) === String(id));
  }

  /** The signed-in customer of a request; guests have none. */
  who(request: FastifyRequest): Customer | undefined {
    return this.customerById(this.sessions.get(tokenOf(request)));
  }

  /** The same where guests are refused. */
  member(request: FastifyRequest): Customer {
    const customer = this.who(request);
    if (!customer) throw new Refusal('ログインしてください。');
    return customer;
  }

  signIn(customer: Customer) {
    const number = this.nextId();
    const tokens = { access_token: `at-${customer.id}-${number}`, refresh_token: `rt-${number}` };
    this.sessions.set(tokens.access_token, customer.id);
    return tokens;
  }

  private makeShops(): Shop[] {
    return shopRows.map(([no, place, latitude, longitude, zip, address, access], index) => {
      const prefId = Number(no.slice(0, no.length > 3 ? 2 : 1));
      const isNew = index % 11 === 7;
      const [noticeKind, notice] =
        chance(this.seed, 'notice', no) < 0.35 ? pick(NOTICES, this.seed, 'text', no) : ['0', ''];
      return {
        id: 41 + index,
        no,
        name: `${place}店`,
        place,
        prefId,
        pref: prefectures[prefId - 1][1],
        latitude,
        longitude,
        zip,
        address,
        access,
        phone: `050${String(10000000 + Number(no) * 37 + index * 11)}`,
        open: pick([9, 10, 10, 10, 11], this.seed, 'open', no) * 60,
        close: pick(CLOSING, this.seed, 'close', no) * 60,
        price: pick(YEN, this.seed, 'price', no),
        openedOn: isNew ? addDays(this.startDate, -between(5, 50, no)) : '2019-04-01',
        closedOn: [],
        closedUntil: '',
        photos: ['a.jpg', 'b.jpg', 'c.jpg', 'd.jpg', 'e.jpg', 'f.jpg', 'g.jpg', 'h.jpg'],
        brand: 'べるもら',
        shortest: 15,
        longest: 180,
        lacksLengths: false,
        footByDefault: false,
        urlType: 1,
        online: true,
        hidePrice: false,
        forRunners: false,
        membersOnly: false,
        carPark: between(0, 2, this.seed, 'cars', no) * 2,
        bicyclePark: between(0, 2, this.seed, 'bicycles', no) * 3,
        noticeKind: noticeKind as Shop['noticeKind'],
        notice,
        ...peculiarities[no],
      };
    });
  }

  private makeTherapists(shop: Shop): Therapist[] {
    const count = between(6, 12, this.seed, 'staff', shop.no);
    const offset = between(0, therapistNames.length - 1, this.seed, 'names', shop.no);
    return Array.from({ length: count }, (_, index) => {
      const id = shop.id * 100 + index + 1;
      return {
        id,
        shopId: shop.id,
        name: therapistNames[(offset + index) % therapistNames.length],
        // Everyone can choose a man or a woman in every shop.
        sex: index < 2 ? ((index + 1) as 1 | 2) : chance(this.seed, 'sex', id) < 0.4 ? 1 : 2,
        comment: pick(therapistComments, this.seed, 'comment', id),
        strong: strongPoints.filter((point) => chance(this.seed, point, id) < 0.35),
        years: between(1, 14, this.seed, 'years', id),
        rating: between(38, 50, this.seed, 'rating', id) / 10,
      };
    });
  }
}

export const tokenOf = (request: FastifyRequest): string =>
  String(request.headers['x-velmora-token'] ?? '');
