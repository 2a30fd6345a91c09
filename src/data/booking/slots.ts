import { addMinutes, comingTimes } from '@/data/util/businessTime';
import type { Numeric } from '@/types/base';
import type { ReservableTimeGroup } from '@/types/booking';

/** One start time with what its group says of it. */
export interface Slot extends Omit<ReservableTimeGroup, 'time'> {
  time: string;
  /** A filler before the first free time. */
  isPastTime?: boolean;
}

/** For times that take a shorter course only, when they don't say which. */
const SHORT_MINUTES = 30;

/** The length of the course that fits at a time: its own, or the one that was searched for. */
export const slotMinutes = (
  slot: { treatment_minutes?: Numeric; color?: string } | null | undefined,
  searched: Numeric | undefined,
): number =>
  Number(slot?.treatment_minutes) ||
  (slot?.color === 'yellow' ? SHORT_MINUTES : Number(searched) || 0);

const SLOT_MINUTES = 5;
const MAX_GAP = 30;

const digits = (time: string) => Number(time.replace(':', ''));

/** A date's groups without the times that have passed. */
export const comingGroups = (groups: readonly ReservableTimeGroup[], date: string) =>
  groups
    .map((group) => ({ ...group, time: [...comingTimes(group.time, date)] }))
    .filter(({ time }) => time.length > 0);

export function mapTimesAvailable(groups: ReservableTimeGroup[] = []): Slot[] {
  return groups
    .flatMap(({ time, ...group }) => (time ?? []).map((each): Slot => ({ ...group, time: each })))
    .sort((a, b) => (a.time < b.time ? -1 : a.time > b.time ? 1 : 0));
}

/** The place to scroll to: the last time before the chosen one. */
export function indexNearTimeSelected(chosen: string, slots: readonly Slot[]): number {
  const before = slots.filter(({ time }) => time < chosen).at(-1);
  return before ? slots.findIndex(({ time }) => time === before.time) : 0;
}

/** Grey slots from the start time up to the first free one, when that follows shortly. */
function fillers(start: string, first: string): Slot[] {
  const gap = digits(first) - digits(start);
  if (gap <= 0 || gap >= MAX_GAP) return [];
  return Array.from({ length: Math.ceil(gap / SLOT_MINUTES) }, (_, index) => ({
    time: addMinutes(start, index * SLOT_MINUTES),
    isPastTime: true,
    color: 'gray',
  }));
}

/** The slots that a booking from the start time on would take. */
export function getDurationTimeBooking(slots: Slot[] = [], start: string, count: number): Slot[] {
  if (slots.length === 0) return [];
  const all = [...fillers(start, slots[0].time), ...slots];
  const index = all.findIndex(({ time }) => digits(time) === digits(start));
  return index < 0 ? [] : all.slice(index, index + count);
}
