import { getDurationTimeBooking, type Slot } from '@/data/booking/slots';
import { addMinutes, hasPassed, toMinutes, toTime } from '@/data/util/businessTime';

const HALF_HOUR = 30;
const DAY = 24 * 60;
const STEP = 5;
const COUNT = 6;

export interface TimeBlock {
  /** "HH:mm" */
  start: string;
  slots: readonly Slot[];
}

/** What passes while the times are in sight can't be chosen any more. */
export const withPassed = (slots: readonly Slot[], date: string): Slot[] =>
  slots.map((slot) => (hasPassed(date, slot.time) ? { ...slot, color: 'gray' } : slot));

/** Grey times up to the first one of the day, when that follows within the half hour. */
function withLeadIn(slots: readonly Slot[], start: string): Slot[] {
  const gap = toMinutes(slots[0].time) - toMinutes(start);
  if (gap <= 0 || gap >= HALF_HOUR) return [...slots];
  const taken = Array.from({ length: Math.ceil(gap / STEP) }, (_, index) => ({
    time: addMinutes(start, index * STEP),
    color: 'gray',
  }));
  return [...taken, ...slots];
}

/** The start times around a half hour: those of the one before it, and its own. */
export function timeBlocks(slots: readonly Slot[], start: string): TimeBlock[] {
  const minutes = toMinutes(start);
  if (slots.length === 0 || Number.isNaN(minutes)) return [];
  const before = toTime(minutes - HALF_HOUR + (minutes < HALF_HOUR ? DAY : 0));
  return [before, start]
    .map((first) => ({
      start: first,
      slots: getDurationTimeBooking(withLeadIn(slots, first), first, COUNT),
    }))
    .filter((block) => block.slots.length > 0);
}
