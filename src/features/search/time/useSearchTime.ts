import { dispatch, getState } from '@/data/store/access';
import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { getCustomerID } from '@/data/util/customer';
import { setLoadingGlobal } from '@/data/util/popups';
import type { ParamsLoadHome } from '@/types/state';

import { timeList } from './time.rules';
import { useTimeWheels } from './useTimeWheels';

export type SearchTime = Pick<
  ParamsLoadHome,
  'target_date' | 'reservation_start_time' | 'treatment_minutes' | 'number_of_customers'
>;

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
  const { latest, ...wheels } = useTimeWheels(storedTime, timeList);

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

  return { ...wheels, search };
}
