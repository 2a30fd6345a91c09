import { dispatch, getState } from '@/data/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { setLoadingGlobal } from '@/data/util/popups';
import type { SearchTime } from '@/types/state';

import { timeList } from './time.rules';
import { useTimeWheels } from './useTimeWheels';

/** The conditions as the sheet starts from them; what has passed is now. */
function startTime(search: SearchTime): SearchTime {
  const { target_date, reservation_start_time, treatment_minutes, number_of_customers } = search;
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

export interface OwnSearch {
  search: SearchTime;
  change: (chosen: SearchTime) => void;
}

interface Options {
  /** The search of another screen, which takes what is chosen; else it is the home's. */
  own?: OwnSearch;
  close: () => void;
}

/** Lives as long as the sheet is open. */
export function useSearchTime({ own, close }: Options) {
  const begin = () => startTime(own?.search ?? getState().stack.paramsLoadHome);
  const { latest, ...wheels } = useTimeWheels(begin, timeList);

  const search = () => {
    const { current } = latest;
    if (timeList(current.target_date).length === 0) return;
    const { auth, stack } = getState();
    if (getCustomerID(auth)) {
      if (stack.maintaintSys?.maintaint_status) return;
      setLoadingGlobal(false);
    }
    close();
    if (own) own.change(current);
    else dispatch(updateParamsLoadHome(current));
  };

  return { ...wheels, search };
}
