import type { FastifyRequest } from 'fastify';

import { Refusal } from './refusal';
import { isDate, toMinutes } from './time';
import type { Nomination, Shop, World } from './world';

export type Person = {
  wish: Nomination;
  mattress: boolean;
  cardNo: string;
  productIds: string[];
  /** The reservation that this person's new one replaces. */
  reservationId?: number;
};

const texts = (value: unknown): string[] =>
  value === undefined || value === null || value === ''
    ? []
    : Array.isArray(value)
      ? value.flatMap(texts)
      : [String(value)];

export const isYes = (value: unknown): boolean =>
  value === true || value === 1 || value === '1' || value === 'true';

export const wishOf = (type: unknown, ids?: unknown): Nomination => {
  if (type === 'MALE' || type === 'FEMALE') return { type };
  if (type !== 'PERSONAL') return { type: 'NONE' };
  return { type, choices: texts(ids).flatMap((text) => text.split(',')) };
};

/** Reads the query of a request, in which the app writes an absent value as "undefined" or "null". */
export class Query {
  private readonly values: Record<string, unknown>;

  constructor(
    request: FastifyRequest,
    private readonly world: World,
  ) {
    this.values = request.query as Record<string, unknown>;
  }

  text(name: string): string {
    const value = texts(this.values[name])[0] ?? '';
    return value === 'undefined' || value === 'null' ? '' : value;
  }

  number(name: string, otherwise = 0): number {
    return Number(this.text(name)) || otherwise;
  }

  list(name: string): string[] {
    return [...texts(this.values[name]), ...texts(this.values[`${name}[]`])].filter(
      (value) => value !== 'undefined' && value !== 'null',
    );
  }

  /** "YYYY-MM-DD", with or without a time; today when there is none. */
  date(name = 'target_date'): string {
    const text = this.text(name).slice(0, 10).replace(/\//g, '-');
    return isDate(text) ? text : this.world.businessNow().date;
  }

  /** Minutes after midnight of the business date. */
  time(name = 'reservation_start_time'): number | undefined {
    const found = /(\d{1,2}:\d{2})/.exec(this.text(name));
    return found ? businessMinutes(found[1]) : undefined;
  }

  /** By the id inside the backend. */
  shop(name = 'shop_id'): Shop {
    return known(this.world.shopById(this.text(name)));
  }

  shopByNo(name = 'shop_no'): Shop {
    return known(this.world.shopByNo(this.text(name)));
  }

  /** The persons of `reservations[i][...]`, as many as `number_of_customers` says. */
  persons(group = 'reservations'): Person[] {
    const given: Record<string, string[]>[] = [];
    for (const [key, value] of Object.entries(this.values)) {
      const found = /^(\w+)\[(\d)\]\[(\w+)\]/.exec(key);
      if (found?.[1] !== group) continue;
      const person = (given[Number(found[2])] ??= {});
      person[found[3]] = [...(person[found[3]] ?? []), ...texts(value)];
    }
    const named = Array.from(given, (person = {}): Person => {
      const id = Number(person.reservation_id?.[0]);
      return {
        wish: wishOf(person.nomination_type?.[0], person.therapist_id),
        mattress: isYes(person.if_use_premium_mattress?.[0]),
        cardNo: person.members_card_no?.[0] ?? '',
        productIds: (person.product_ids ?? []).flatMap((ids) => ids.split(',')),
        reservationId: id || undefined,
      };
    });
    const first = named[0] ?? {
      wish: wishOf(this.text('nomination_type'), this.text('therapist_id')),
      mattress: isYes(this.text('if_use_premium_mattress')),
      cardNo: this.text('members_card_no'),
      productIds: this.list('product_ids'),
    };
    const count = Math.min(3, Math.max(1, this.number('number_of_customers', named.length || 1)));
    return Array.from({ length: count }, (_, i) => {
      // Entries that only name a reservation have the nomination of the first person.
      const own = given[i]?.nomination_type ? named[i] : undefined;
      if (own || i === 0) return own ?? first;
      const { wish } = first;
      const enough = wish.type !== 'PERSONAL' || (wish.choices?.length ?? 0) > i;
      return {
        ...first,
        reservationId: named[i]?.reservationId,
        wish: enough ? wish : { type: 'NONE' },
      };
    });
  }

  /** Reservations that are being changed; their places count as free. */
  replaced(): number[] {
    const ids = this.persons().flatMap((person) => person.reservationId ?? []);
    const own = this.number('reservation_id');
    const { bookings } = this.world;
    const groups = bookings.filter((one) => one.id === own || ids.includes(one.id));
    return bookings
      .filter((one) => groups.some((other) => other.group === one.group))
      .map((one) => one.id);
  }
}

/** A time before six belongs to the night of the business date. */
export const businessMinutes = (time: string): number => {
  const minutes = toMinutes(time);
  return minutes < 360 ? minutes + 1440 : minutes;
};

export const known = <T>(value: T | undefined, text = '店舗が見つかりませんでした。'): T => {
  if (!value) throw new Refusal(text);
  return value;
};
