import { getCurrentTimeJP, minutesInto, toMinutes } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import type { SlotDay, SlotPoint } from '@/types/booking';

/** What decides, beside the day itself, which times can be booked. */
export interface SlotConditions {
  /** "YYYY-MM-DD" */
  date: string;
  persons: number;
  /** An existing reservation is being moved. */
  isModifying: boolean;
  /** The shop wants to know of a booking this many minutes before. */
  leadMinutes: number;
}

export type SlotKind = 'blank' | 'waiting' | 'few' | 'free';

/** A quarter of an hour of the day's grid. */
interface SlotCell {
  kind: SlotKind;
  /** The start time that a tap on it stands for. */
  point?: SlotPoint;
}

export interface SlotRow {
  hour: number;
  cells: SlotCell[];
}

const QUARTERS = [0, 1, 2, 3];
const BLANK: SlotCell = { kind: 'blank' };

/** Places for another course than the chosen one; -1 where the server says nothing of any. */
const suggestedPlaces = (point: SlotPoint) => Number(point.slot_time_suggest?.slot_time ?? -1);

/** Whether only another course than the chosen one fits at a start time. */
export const usesSuggestion = (point: SlotPoint): boolean =>
  Number(point.slot_time) === 0 && suggestedPlaces(point) >= 1;

/** Start times have to lie behind this minute of the date; earlier ones are too late to book. */
const deadline = ({ date, leadMinutes }: SlotConditions): number => minutesInto(date) + leadMinutes;

/** The first of the start times with the most places. */
function firstWithMost(points: SlotPoint[], places: (point: SlotPoint) => number) {
  const most = Math.max(0, ...points.map(places));
  return most >= 1 ? points.find((point) => places(point) === most) : undefined;
}

/** The first at which all can start, if possible with the chosen course. */
function firstTogether(points: SlotPoint[]) {
  const starts = points.filter((point) => isTrue(point.is_booking));
  return starts.find((point) => !usesSuggestion(point)) ?? starts[0];
}

/** The earliest start time of a cell that can be booked, if any; `points` have not passed. */
const bookablePoint = (points: SlotPoint[], persons: number) =>
  persons > 1
    ? firstTogether(points)
    : (firstWithMost(points, (point) => Number(point.slot_time)) ??
      firstWithMost(points, suggestedPlaces));

export function cellOf(
  points: readonly SlotPoint[],
  conditions: SlotConditions,
  from = deadline(conditions),
): SlotCell {
  const { persons, isModifying } = conditions;
  const coming = points.filter((point) => toMinutes(point.point_time) > from);
  if (coming.length === 0 || isTrue(points.at(-1)?.is_disable)) return BLANK;

  const point = bookablePoint(coming, persons) ?? coming[0];
  const canWait = point.cancel_waiting == null ? undefined : isTrue(point.cancel_waiting);
  if (canWait === false) return BLANK;

  const places = Number(point.slot_time);
  const isFull =
    persons > 1
      ? !isTrue(point.is_booking)
      : canWait && places === 0 && suggestedPlaces(point) === 0;
  // A request to be told of a cancellation is for the whole quarter.
  if (isFull && !isModifying) return { kind: 'waiting', point: points[0] };

  const canStart = persons === 1 || isTrue(point.is_booking);
  const isLast = persons === 1 && (places === 1 || places === 2);
  if (isLast || (canStart && usesSuggestion(point))) return { kind: 'few', point };
  if (places >= 3 || (persons > 1 && canStart)) return { kind: 'free', point };
  return BLANK;
}

/** Today's grid begins with the hour in which something can still start. */
function firstHour(opening: string | undefined, { date, leadMinutes }: SlotConditions): number {
  const clock = getCurrentTimeJP();
  const [open, time] = [opening, clock.timeFomat].map(toMinutes);
  if (clock.date !== date || !(time > open)) return Math.floor(open / 60);
  const hour = Math.floor(time / 60);
  return time + leadMinutes > hour * 60 + 55 ? hour + 1 : hour;
}

/** A row for each hour of the day, each with its four quarters. */
export function slotRows(day: SlotDay, conditions: SlotConditions): SlotRow[] {
  const first = firstHour(day.business_hour_start, conditions);
  const last = Math.floor(toMinutes(day.business_hour_end) / 60);
  if (!(first <= last)) return [];

  const from = deadline(conditions);
  const quarters = new Map<number, SlotPoint[]>();
  for (const point of day.list_time ?? []) {
    const quarter = Math.floor(toMinutes(point.point_time) / 15);
    quarters.set(quarter, [...(quarters.get(quarter) ?? []), point]);
  }
  return Array.from({ length: last - first + 1 }, (_, index) => {
    const hour = first + index;
    const cells = QUARTERS.map((quarter) => {
      const points = quarters.get(hour * 4 + quarter);
      return points ? cellOf(points, conditions, from) : BLANK;
    });
    return { hour, cells };
  });
}

export const hasFreeTime = (rows: readonly SlotRow[]): boolean =>
  rows.some(({ cells }) => cells.some(({ kind }) => kind === 'few' || kind === 'free'));

/** What a bookable cell tells: a number with its unit, or by its ring only that there is room. */
export function slotFace({ kind, point }: SlotCell, isNamed: boolean) {
  if (kind !== 'few' || !point) return undefined;
  if (usesSuggestion(point)) {
    return { value: Number(point.slot_time_suggest?.treatment_minutes), unit: '分可' } as const;
  }
  // A therapist who was asked for by name has one place at most.
  return isNamed ? undefined : ({ value: Number(point.slot_time), unit: '枠' } as const);
}

/** How the statistics call what was tapped. */
export function slotType({ kind, point }: SlotCell): string {
  if (kind === 'waiting') return 'waiting';
  if (kind === 'free' || !point) return 'available';
  if (usesSuggestion(point)) return 'restricted';
  return Number(point.slot_time) === 1 ? '1 left' : '2 left';
}
