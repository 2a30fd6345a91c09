import { minutesInto, toMinutes, toTime } from '@/data/util/businessTime';

const HALF_HOUR = 30;
const STEP = 5;

interface TimeBlock {
  /** Its first time, "HH:mm". */
  title: string;
  items: { time: string; active: boolean }[];
}

interface Day {
  /** "HH:mm", past midnight up to 29:59. */
  startTime: string;
  endTime: string;
  /** "YYYY-MM-DD" */
  date: string;
  minutes: number;
  /** Today a time has to be further ahead than this. */
  lead: number;
}

/** The start times of a day in half hours; those without a time to book are left out. */
export function timeBlocks({ startTime, endTime, date, minutes, lead }: Day): TimeBlock[] {
  const opening = toMinutes(startTime);
  const closing = toMinutes(endTime);
  const earliest = minutesInto(date) + lead;
  const isActive = (time: number) =>
    time >= opening && time <= closing - minutes && time > earliest;

  const blocks: TimeBlock[] = [];
  for (let at = opening - (opening % HALF_HOUR); at <= closing; at += HALF_HOUR) {
    const items = Array.from({ length: HALF_HOUR / STEP }, (_, index) => {
      const time = at + index * STEP;
      return { time: toTime(time), active: isActive(time) };
    });
    if (items.some(({ active }) => active)) blocks.push({ title: toTime(at), items });
  }
  return blocks;
}
