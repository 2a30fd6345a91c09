import { useRef, useState } from 'react';

import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { setLoadingGlobal } from '@/data/util/popups';
import type { ParamsLoadHome } from '@/types/state';
import type { WheelHandle } from '@/ui/wheel/WheelColumn';

import { dayList, timeList } from './time.rules';

export type SearchTime = Pick<
  ParamsLoadHome,
  'target_date' | 'reservation_start_time' | 'treatment_minutes' | 'number_of_customers'
>;

const WHEEL_DELAY = 100;

/** The home's conditions as the sheet starts from them; what has passed is now. */
function storedTime(): SearchTime {
  const { target_date, reservation_start_time, treatment_minutes, number_of_customers } =
    getState().stack.paramsLoadHome;
  const today = getCurrentTimeJP().date;
  const date = target_date < today ? today : target_date;
  const times = timeList(date);
  const isOffered = times.length === 0 || times.includes(reservation_start_time);
  return {
    target_date: date,
    reservation_start_time: isOffered ? reservation_start_time : times[0],
    treatment_minutes,
    number_of_customers,
  };
}

interface Options {
  /** Gets the chosen values whether or not they can be stored. */
  onSearch?: (chosen: SearchTime) => void;
  close: () => void;
}

/** Lives as long as the sheet is open. */
export function useSearchTime({ onSearch, close }: Options) {
  const [start] = useState(storedTime);
  const [chosen, setChosen] = useState(start);
  const [days] = useState(dayList);
  const timeWheel = useRef<WheelHandle>(null);
  const times = timeList(chosen.target_date);

  // A wheel that comes to rest after the press on the button still counts.
  const latest = useRef(start);
  const choose = (values: Partial<SearchTime>) => {
    latest.current = { ...latest.current, ...values };
    setChosen(latest.current);
  };

  const chooseDate = (target_date: string) => {
    const [first] = timeList(target_date);
    choose({ target_date, ...(first && { reservation_start_time: first }) });
    setTimeout(() => timeWheel.current?.scrollToIndex({ index: 0 }), WHEEL_DELAY);
  };

  const search = () => {
    const { current } = latest;
    onSearch?.(current);
    if (timeList(current.target_date).length === 0) return;
    const { auth, stack } = getState();
    if (getCustomerID(auth)) {
      if (stack.maintaintSys?.maintaint_status) return;
      setLoadingGlobal(false);
    }
    close();
    dispatch(updateParamsLoadHome(current));
  };

  return {
    chosen,
    days,
    times,
    timeWheel,
    startDay: days.findIndex(({ value }) => value === start.target_date),
    startTime: timeList(start.target_date).indexOf(start.reservation_start_time),
    choose,
    chooseDate,
    search,
  };
}
