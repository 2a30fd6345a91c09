import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';

import { dispatch, getState } from '@/data/access';
import {
  addCoachId,
  addDataAllCoachs,
  getDataCoach,
  removeDataCoach,
  requestAllCoachs,
} from '@/data/store/actions/coach';
import { useAppSelector } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue, sameId } from '@/data/util/compare';
import { serviceAt } from '@/data/util/serviceLevel';
import type { CoachMark } from '@/types/state';
import { whenFree } from '@/ui/popup/turns';

const FIRST_RUN = 1;
const slidesOf = (mark: CoachMark | undefined) => mark?.arr_images ?? [];

function done(mark: CoachMark | undefined) {
  if (mark?.id) dispatch(addCoachId(mark.id));
  dispatch(removeDataCoach());
  dispatch(getDataCoach());
}

/** The slide sets that explain the app: one at the first run, later ones from the ticker. */
export function useCoachMarks() {
  const { coachIds, show, data, allCoachs } = useAppSelector((state) => state.coach);
  const allowed = useAppSelector((state) => isTrue(selectHighload(state).flag_show_coach_mask));
  const normalService = useAppSelector(
    ({ stack }) => !!serviceAt(stack.highloadFlag?.app_status).isNormal,
  );
  // A link may have opened another screen before the slides are there.
  const isInFront = useIsFocused();
  const [tickerOpen, setTickerOpen] = useState(false);
  const [firstRun, setFirstRun] = useState<CoachMark>();
  const seen = useRef(coachIds);
  useEffect(() => {
    seen.current = coachIds;
  });

  useEffect(() => {
    dispatch(requestAllCoachs());
  }, []);

  useEffect(() => {
    if (allowed) dispatch(getDataCoach());
  }, [allowed]);

  useEffect(() => {
    const next = allCoachs.data.find(
      (mark) =>
        !seen.current.some((id) => sameId(id, mark.id)) &&
        sameId(mark.display_method ?? 0, 0) &&
        slidesOf(mark).length > 0,
    );
    if (!next) return;
    let isWanted = true;
    void whenFree(() => isWanted && setFirstRun(next));
    return () => {
      isWanted = false;
    };
  }, [allCoachs.data]);

  const ticker = useMemo(
    () => ({
      show: allowed && show,
      data,
      onShowModal: () => setTickerOpen(slidesOf(data).length > 0),
      onClose: () => {
        setTickerOpen(false);
        done(data);
      },
    }),
    [allowed, data, show],
  );

  return {
    ticker,
    tickerSlides: tickerOpen && normalService ? slidesOf(data) : [],
    firstRunSlides: normalService && isInFront ? slidesOf(firstRun) : [],
    closeFirstRun: () => {
      done(firstRun);
      setFirstRun(undefined);
      dispatch(addDataAllCoachs({ show: false, data: [] }));
    },
    /** A set counts as seen once its last slide has been reached. */
    setCoachDisplayed: (slide: string, type?: number) => {
      const id = Number(slide.split('/').at(-2));
      const { coach } = getState();
      const set =
        type === FIRST_RUN ? coach.allCoachs.data.find((mark) => sameId(mark.id, id)) : coach.data;
      if (id && slidesOf(set).at(-1) === slide) dispatch(addCoachId(id));
    },
  };
}
