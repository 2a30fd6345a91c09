export interface DateParts {
  year: number;
  month: number;
  day: number;
}

/** Where the wheels stand while there is no date. */
const MIDDLE_OF_LIFE: DateParts = { year: 1980, month: 1, day: 1 };

export function partsOf(date: string): DateParts {
  const [year, month, day] = date.split('-').map(Number);
  return year && month && day ? { year, month, day } : MIDDLE_OF_LIFE;
}

export const daysOf = ({ year, month }: DateParts) => new Date(year, month, 0).getDate();

const two = (part: number) => String(part).padStart(2, '0');

/** "YYYY-MM-DD"; the 31st of a shorter month is its last day. */
export const joinDate = (parts: DateParts) =>
  `${parts.year}-${two(parts.month)}-${two(Math.min(parts.day, daysOf(parts)))}`;

/** "DD/MM/YYYY", as the member sees it. */
export const shownDate = (date: string) => date.split('-').reverse().join('/');
