import type { Id } from '@/types/base';
import type { ReservationEntry } from '@/types/reservation';

const cleanCardNumber = (number: Id): string => String(number).replace(/\s/g, '');

/** "2780 1234 56789" */
export function groupedCardNumber(number: Id | null | undefined): string {
  const digits = cleanCardNumber(number ?? '');
  return [digits.slice(0, 4), digits.slice(4, 8), digits.slice(8)].filter(Boolean).join(' ');
}

/** Companions give only the last four digits of their phone. */
const PHONE_PREFIX = '0000000';

/** The entries of an update that gives one companion a card; the others keep theirs. */
export const withCard =
  (held: readonly ReservationEntry[], companion: number, card: string, phone: string) =>
  (person: ReservationEntry, index: number) => {
    if (index === companion) {
      return {
        members_card_no: cleanCardNumber(card),
        phone_no: PHONE_PREFIX + phone,
        is_update_members_card_no: true,
      };
    }
    const { members_card_no, phone_no } = index === 0 ? person : (held[index] ?? person);
    return { members_card_no, phone_no, is_update_members_card_no: false };
  };
