import { slotMinutes, type Slot } from '@/data/booking/slots';
import { Colors } from '@/resources/colors';
import type { Numeric } from '@/types/base';

/**
 * What the server's colours mean on a start time; "yellow" ones take a shorter course only. Home visits
 * may be longer than the search, and say so.
 */
export function timeButton(
  slot: Pick<Slot, 'color' | 'treatment_minutes'>,
  searched: Numeric | undefined,
) {
  const { color } = slot;
  if (color === 'gray') return { isFree: false, background: Colors.gray44 };
  const minutes = slotMinutes(slot, searched);
  const isOther = !!searched && minutes !== Number(searched);
  return {
    isFree: true,
    background: color === 'red' ? Colors.persimmon : Colors.turboColor,
    note: color === 'yellow' ? `${minutes}分OK` : isOther ? `${minutes}分` : undefined,
  };
}
