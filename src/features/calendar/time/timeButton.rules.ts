import type { Slot } from '@/data/util/slots';
import { Colors } from '@/resources/colors';

/** What the server's colours mean on a start time; "yellow" ones take a shorter course only. */
export function timeButton({
  color,
  treatment_minutes,
}: Pick<Slot, 'color' | 'treatment_minutes'>) {
  if (color === 'gray') return { isFree: false, background: Colors.gray44 };
  return {
    isFree: true,
    background: color === 'red' ? Colors.persimmon : Colors.turboColor,
    note: color === 'yellow' ? `${treatment_minutes}分OK` : undefined,
  };
}
