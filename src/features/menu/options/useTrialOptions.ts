import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getTrialOptions } from '@/data/api/menus';
import { query } from '@/data/api/query';
import type { ProductIds } from '@/data/booking/reservationUpdate';
import { useRead } from '@/data/requests/useRead';
import { sameId } from '@/data/util/compare';
import { listOf } from '@/data/util/response';
import type { Id, Numeric, ShopId } from '@/types/base';
import type { TrialOption } from '@/types/booking';

import { losesProducts, productsAt } from '../length.rules';
import {
  canSwitch,
  FOOT_MINUTES,
  hasFootCourse,
  keepsProducts,
  linesWith,
  noOptions,
  outcomeOf,
  reservedOptions,
  thatFit,
  withoutOptions,
  type Course,
  type OptionsOutcome,
  type ReservedPerson,
} from './options.rules';

export interface OptionsReport extends OptionsOutcome {
  /** The choice is not the one that the reservation came with. */
  isChanged: boolean;
  /** They take the time of something else that the reservation has, or have no room any more. */
  losesMenu?: boolean;
  /** Whether the shop has told its options for the length. */
  isKnown: boolean;
  isLoading: boolean;
  chosenIds: readonly Id[];
}

export interface OptionsProps {
  from: 'Booking' | 'Modify';
  params: { shop_id?: ShopId; target_date?: string; treatment_minutes?: Numeric };
  /** The first person of the reservation that is being changed. */
  reservations?: ReservedPerson;
  /** The body and the foot courses of the date. */
  listAvailableCoursesMinutes: readonly Course[];
  listAvailableCoursesMinutesFoot: readonly Course[];
  /** Switched on at first, where a booking goes on. */
  chosenBefore?: readonly Id[];
  /** The switch for the feet beside the list. */
  useMassageFoot?: boolean;
  /** Runs whenever the choice means something else for the booking. */
  onChange: (report: OptionsReport) => void;
}

const NONE: TrialOption[] = [];
const NO_IDS: readonly Id[] = [];
/** What the screen around the list takes for granted until it hears more. */
const NOTHING = JSON.stringify({
  ...noOptions,
  isChanged: false,
  isKnown: false,
  isLoading: false,
  chosenIds: [],
});

/** The options of the shop for the date and length; none while they are not known. */
function useOffer({ shop_id, target_date, treatment_minutes }: OptionsProps['params']) {
  const path =
    shop_id && target_date && treatment_minutes
      ? query('', [
          ['shop_id', shop_id],
          ['treatment_minutes', treatment_minutes],
          ['target_date', target_date],
        ])
      : '';
  const { data, status, reload } = useRead(path || undefined, () => listOf(getTrialOptions(path)));
  return { options: data ?? NONE, status, reload };
}

export function useTrialOptions(props: OptionsProps) {
  const { from, params, reservations = {}, listAvailableCoursesMinutes: bodyCourses } = props;
  const { listAvailableCoursesMinutesFoot: footCourses, useMassageFoot = false } = props;
  /** All that was on after the last press, also for another date or length. None: what is reserved. */
  const [held, hold] = useState(props.chosenBefore);
  const isModifying = from === 'Modify';
  const { options, status, reload } = useOffer(params);

  // A reservation's options can only be told by the courses beside them. Not every shop has feet.
  const isReady = !isModifying || bodyCourses.length > 0;
  const shown = isReady ? options : NONE;
  const minutes = Number(params.treatment_minutes);
  const hasFoot = isModifying ? hasFootCourse(reservations, footCourses) : useMassageFoot;
  const treatment = {
    minutes,
    bodyCourses,
    footCourses,
    // The shortest treatment has no room for them beside the body.
    withFoot: hasFoot && minutes > FOOT_MINUTES,
    isModifying,
  };
  const before = isModifying ? reservedOptions(shown, reservations, treatment) : NO_IDS;
  const wanted = held ?? before;
  const isIn = (ids: readonly Id[], id: Id) => ids.some((one) => sameId(one, id));
  const chosen = thatFit(
    shown.filter(({ id }) => isIn(wanted, id)),
    treatment,
  );
  const chosenIds = chosen.map(({ id }) => id);
  const isKnown = isReady && (status === 'ready' || status === 'empty');
  const isChanged = isKnown
    ? chosen.length !== before.length || chosenIds.some((id) => !before.includes(id))
    : !!held;
  const outcome = shown.length > 0 ? outcomeOf(shown, chosen, treatment) : noOptions;
  const losesWish = wanted.some((id) => !isIn(chosenIds, id));
  const changeOfProducts = () => {
    if (!isChanged && keepsProducts(reservations, treatment)) {
      return { products: {}, losesMenu: losesWish };
    }
    const plain = chosen.length > 0 ? outcome.products : withoutOptions(treatment);
    const reserved = shown.filter(({ id }) => before.includes(id));
    const lines = linesWith(chosen, reserved, reservations);
    const products = productsAt(lines, treatment.minutes, bodyCourses, plain) as ProductIds;
    return { products, losesMenu: losesWish || losesProducts(lines, products, bodyCourses) };
  };
  const report: OptionsReport = {
    ...outcome,
    ...(isModifying && changeOfProducts()),
    isChanged,
    isKnown,
    isLoading: status === 'loading',
    chosenIds,
  };

  const told = useRef(NOTHING);
  const tell = useEffectEvent(() => props.onChange(report));
  const meaning = JSON.stringify(report);
  useEffect(() => {
    if (told.current === meaning) return;
    told.current = meaning;
    tell();
  }, [meaning]);

  const offered = shown.map((option) => ({
    option,
    isChosen: chosen.includes(option),
    isCovered: !canSwitch(option, chosen, treatment),
    turn: (isOn: boolean) =>
      hold(isOn ? [...chosenIds, option.id] : chosenIds.filter((id) => id !== option.id)),
  }));
  return { offered, hasFailed: status === 'error', reload };
}

export type OfferedOption = ReturnType<typeof useTrialOptions>['offered'][number];
