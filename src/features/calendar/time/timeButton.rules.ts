import { slotMinutes, type Slot } from '@/data/util/slots';
import { Colors } from '@/resources/colors';

/** What the server's colours mean on a start time; "yellow" ones take a shorter course only. */
export function timeButton(slot: Pick<Slot, 'color' | 'treatment_minutes'>) {
  const { color } = slot;
  if (color === 'gray') return { isFree: false, background: Colors.gray44 };
  return {
    isFree: true,
    background: color === 'red' ? Colors.persimmon : Colors.turboColor,
    note: color === 'yellow' ? `${slotMinutes(slot, undefined)}分OK` : undefined,
  };
}
