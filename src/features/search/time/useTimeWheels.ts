import { useRef, useState } from 'react';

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
  const [start] = useState(begin);
  const [chosen, setChosen] = useState(start);
  const [days] = useState(dayList);
  const timeWheel = useRef<WheelHandle>(null);

  // A wheel that comes to rest after the press on the button still counts.
  const latest = useRef(start);
  const choose = (values: Partial<C>) => {
    latest.current = { ...latest.current, ...values };
    setChosen(latest.current);
  };

  /** Another day begins with its first time. */
  const chooseDate = (target_date: string) => {
    const [first] = timesOf(target_date);
    choose({ target_date, ...(first && { reservation_start_time: first }) } as Partial<C>);
    setTimeout(() => timeWheel.current?.scrollToIndex({ index: 0 }), WHEEL_DELAY);
  };

  return {
    chosen,
    latest,
    choose,
    chooseDate,
    days,
    times: timesOf(chosen.target_date),
    timeWheel,
    startDay: days.findIndex(({ value }) => value === start.target_date),
    startTime: timesOf(start.target_date).indexOf(start.reservation_start_time),
  };
}
