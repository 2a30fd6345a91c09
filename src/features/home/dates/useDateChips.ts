import { useState } from 'react';

import { updateParamsLoadHome } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import { Constant } from '@/resources/constants';

import { dateChips, type DateChip } from './dateChips.rules';

const OPENING = '09:00';

/** The chips and what a choice of one searches for. */
export function useDateChips() {
  const dispatch = useAppDispatch();
  const target = useAppSelector(({ stack }) => stack.paramsLoadHome.target_date);
  const lastMinutes = useAppSelector((state) =>
    Number(selectHighload(state).last_treatment_minutes),
  );
  useClock();
  const today = getCurrentTimeJP().date;
  const [ownDate, setOwnDate] = useState('');
  const chips = dateChips(today, target, ownDate);
  const shownOwnDate = chips[3].date;
  if (shownOwnDate !== ownDate) setOwnDate(shownOwnDate);

  const search = (date: string) => {
    const { date: businessDate, timeFomat } = getCurrentTimeJP();
    dispatch(
      updateParamsLoadHome({
        target_date: date,
        reservation_start_time: date === businessDate ? timeFomat : OPENING,
        treatment_minutes: lastMinutes || Constant.DataHistoy.TREATMENT_DEFAULT,
        number_of_customers: Constant.DataHistoy.NUMPBER_PERSON_DEFAULT,
      }),
    );
  };

  return {
    chips,
    onChangeData: (id: DateChip['id']) => search(chips[id - 1].date),
    onChangeCustomDate: search,
  };
}
