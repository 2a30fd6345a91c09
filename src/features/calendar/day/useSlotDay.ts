import { useCallback, useEffect, useState } from 'react';

import { getDataTimeCalendarV2 } from '@/data/api/times';
import { bodyOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import type { SlotDay } from '@/types/booking';

/** Changes that follow each other faster than this ask the server once. */
const PAUSE = 700;

interface SlotAsk {
  date: string;
  persons: number;
  /** The first person wants a therapist by name. */
  isNamed: boolean;
  question: Parameters<typeof getDataTimeCalendarV2>[0];
}

/** A day's free times with what they were asked for. */
interface Shown extends SlotAsk {
  day: SlotDay;
}

/**
 * The free times for the present conditions. What was loaded for others stays in sight until the new
 * times are there, and is marked as old.
 */
export function useSlotDay(ask: SlotAsk | undefined, visit: number) {
  /** Days by what was asked: a look back at one of them needs no waiting. */
  const [days, setDays] = useState<Readonly<Record<string, Shown>>>({});
  const [shownKey, setShownKey] = useState('');
  const [failedKey, setFailedKey] = useState('');
  const begin = useNewest();
  const key = ask ? JSON.stringify(ask) : '';

  const load = useCallback(async () => {
    if (!key) return;
    const isNewest = begin();
    setFailedKey('');
    const asked = JSON.parse(key) as SlotAsk;
    const day = (await bodyOf(getDataTimeCalendarV2(asked.question)))?.data;
    if (!isNewest()) return;
    if (day) setDays((before) => ({ ...before, [key]: { ...asked, day } }));
    else setFailedKey(key);
  }, [begin, key]);

  useEffect(() => {
    if (!visit) return;
    const timer = setTimeout(load, PAUSE);
    return () => clearTimeout(timer);
  }, [visit, load]);

  const isCurrent = key in days;
  if (isCurrent && shownKey !== key) setShownKey(key);

  return {
    shown: days[isCurrent ? key : shownKey] as Shown | undefined,
    isCurrent,
    /** The last try for these conditions; the times of an earlier one stay. */
    hasFailed: failedKey !== '' && failedKey === key,
    reload: load,
  };
}
