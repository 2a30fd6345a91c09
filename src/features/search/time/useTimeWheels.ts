import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getCurrentTimeJP } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import type { WheelHandle } from '@/ui/wheel/WheelColumn';

import { dayList } from './time.rules';

const WHEEL_DELAY = 100;

interface Start {
  target_date: string;
  reservation_start_time: string;
}

/** Chosen conditions with a wheel each for their date and their time. */
export function useTimeWheels<C extends Start>(
  begin: () => C,
  timesOf: (date: string) => readonly string[],
) {
  const [{ start, days }, setWheels] = useState(() => ({ start: begin(), days: dayList() }));
  const [chosen, setChosen] = useState(start);
  const timeWheel = useRef<WheelHandle>(null);

  // A wheel that comes to rest after the press on the button still counts.
  const latest = useRef(start);
  const choose = (values: Partial<C>) => {
    latest.current = { ...latest.current, ...values };
    setChosen(latest.current);
  };

  /** Another day begins with its first time. */
  const chooseDate = (target_date: string) => {
    if (target_date === latest.current.target_date) return;
    const [first] = timesOf(target_date);
    choose({ target_date, ...(first && { reservation_start_time: first }) } as Partial<C>);
    setTimeout(() => timeWheel.current?.scrollToIndex({ index: 0 }), WHEEL_DELAY);
  };

  // Times that pass leave the list, and the wheel would stand on another one than the chosen.
  useClock();
  const { target_date: date } = chosen;
  const times = timesOf(date);
  const [first] = times;
  const follow = useEffectEvent(() => {
    const index = times.indexOf(latest.current.reservation_start_time);
    if (index < 0 && first) choose({ reservation_start_time: first } as Partial<C>);
    timeWheel.current?.scrollToIndex({ index: Math.max(index, 0) });
  });
  const drawn = useRef({ date, first });
  useEffect(() => {
    const before = drawn.current;
    drawn.current = { date, first };
    if (before.date === date && before.first !== first) follow();
  }, [date, first]);

  // At six o'clock yesterday leaves the list. The wheels have the first day as their key.
  const { date: today } = getCurrentTimeJP();
  const turnDay = useEffectEvent(() => {
    if (latest.current.target_date < today) chooseDate(today);
    setWheels({ start: latest.current, days: dayList() });
  });
  useEffect(() => {
    if (days[0].value !== today) turnDay();
  }, [days, today]);

  return {
    chosen,
    latest,
    choose,
    chooseDate,
    days,
    times,
    timeWheel,
    startDay: days.findIndex(({ value }) => value === start.target_date),
    startTime: timesOf(start.target_date).indexOf(start.reservation_start_time),
  };
}
