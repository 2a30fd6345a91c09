import { getCurrentTimeJP } from '@/data/util/businessTime';

const hourOf = (time = '') => parseInt(time, 10);

/** The half hours from the opening hour to the closing hour; today only those still to come. */
export function halfHours(opening: string | undefined, closing: string | undefined, date: string) {
  const first = hourOf(opening);
  const count = Math.max(0, hourOf(closing) - first) || 0;
  const times = Array.from({ length: count }, (_, index) => {
    const hour = String(first + index).padStart(2, '0');
    return [`${hour}:00`, `${hour}:30`];
  }).flat();
  const now = getCurrentTimeJP();
  return date === now.date ? times.filter((time) => time >= now.timeFomat) : times;
}
