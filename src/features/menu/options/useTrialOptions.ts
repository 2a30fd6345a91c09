import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getTrialOptions } from '@/data/api/menus';
import { query } from '@/data/api/query';
import type { ProductIds } from '@/data/booking/reservationUpdate';
import { useRead } from '@/data/requests/useRead';
import { listOf } from '@/data/util/response';
import type { Id, Numeric, ShopId } from '@/types/base';
import type { TrialOption } from '@/types/booking';

import { losesProducts, productsAt } from '../length.rules';
import {
  canSwitch,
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
  /** They take the time of something else that the reservation has. */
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
  return { path, options: data ?? NONE, status, reload };
}

/** The customer's switches; those of another date or length don't count. */
function useSwitches(path: string) {
  const [held, setHeld] = useState<{ path: string; on: Record<string, boolean> }>({ path, on: {} });
  const on = held.path === path ? held.on : {};
  return {
    isOn: (id: Id, before: boolean) => on[id] ?? before,
    turn: (id: Id, isOn: boolean) => setHeld({ path, on: { ...on, [id]: isOn } }),
  };
}

export function useTrialOptions(props: OptionsProps) {
  const { from, params, reservations = {}, listAvailableCoursesMinutes: bodyCourses } = props;
  const { listAvailableCoursesMinutesFoot: footCourses, useMassageFoot = false } = props;
  // Only as it was when the list came up: from then on the switches count.
  const [chosenBefore] = useState(props.chosenBefore ?? NO_IDS);
  const isModifying = from === 'Modify';
  const { path, options, status, reload } = useOffer(params);
  const { isOn, turn } = useSwitches(path);

  // A reservation's options can only be told by the courses beside them. Not every shop has feet.
  const isReady = !isModifying || bodyCourses.length > 0;
  const shown = isReady ? options : NONE;
  const treatment = {
    minutes: Number(params.treatment_minutes),
    bodyCourses,
    footCourses,
    withFoot: isModifying ? hasFootCourse(reservations, footCourses) : useMassageFoot,
    isModifying,
  };
  const before = isModifying
    ? reservedOptions(shown, reservations, treatment)
    : thatFit(
        shown.filter(({ id }) => chosenBefore.includes(id)),
        treatment,
      ).map(({ id }) => id);
  const chosen = shown.filter(({ id }) => isOn(id, before.includes(id)));
  const isChanged =
    chosen.length !== before.length || chosen.some(({ id }) => !before.includes(id));
  const outcome = shown.length > 0 ? outcomeOf(shown, chosen, treatment) : noOptions;
  const changeOfProducts = () => {
    if (!isChanged && keepsProducts(reservations, treatment)) return { products: {} };
    const plain = chosen.length > 0 ? outcome.products : withoutOptions(treatment);
    const reserved = shown.filter(({ id }) => before.includes(id));
    const lines = linesWith(chosen, reserved, reservations);
    const products = productsAt(lines, treatment.minutes, bodyCourses, plain) as ProductIds;
    return { products, losesMenu: losesProducts(lines, products, bodyCourses) };
  };
  const report: OptionsReport = {
    ...outcome,
    ...(isModifying && changeOfProducts()),
    isChanged,
    isKnown: isReady && (status === 'ready' || status === 'empty'),
    isLoading: status === 'loading',
    chosenIds: chosen.map(({ id }) => id),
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
    turn: (isOn: boolean) => turn(option.id, isOn),
  }));
  return { offered, hasFailed: status === 'error', reload };
}

export type OfferedOption = ReturnType<typeof useTrialOptions>['offered'][number];
