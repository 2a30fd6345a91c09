import { useCallback, useEffect, useState } from 'react';

import { getTimeBody } from '@/data/api/menus';
import { getDataCoursesMinutes } from '@/data/booking/courses';
import { useNewest } from '@/data/util/useNewest';
import type { Numeric, ShopId } from '@/types/base';
import type { CourseMinutes } from '@/types/booking';

import type { MinutesOption } from './booking.rules';

const optionOf = ({ treatment_minutes, id }: Partial<CourseMinutes>): MinutesOption => ({
  label: `${treatment_minutes}分`,
  value: String(treatment_minutes),
  product_id: id,
});

/** Lengths that are offered when the shop doesn't say. */
const usualOptions = () =>
  getDataCoursesMinutes().map((treatment_minutes) => optionOf({ treatment_minutes }));

/** Nothing when they can't be read. */
async function loadOptions(shopId: ShopId, date: string): Promise<MinutesOption[] | undefined> {
  try {
    const answer = await getTimeBody(shopId, date);
    const courses = answer?.data?.data;
    // An empty list leaves it to us, an answer without one offers nothing.
    return courses?.length === 0 ? usualOptions() : (courses ?? []).map(optionOf);
  } catch {
    return undefined;
  }
}

/** The course lengths of a day and the one that the customer wants, if it is among them. */
export function useCourseMinutes(
  shopId: ShopId,
  date: string,
  visit: number,
  start: Numeric | undefined,
  /** Shorter ones are offered only on a day that has no others, and never for an offer. */
  least: Numeric = 0,
  isOffer = false,
) {
  const [all, setAll] = useState<MinutesOption[]>();
  const [wanted, setWanted] = useState(Number(start));
  const begin = useNewest();

  const load = useCallback(() => {
    const isNewest = begin();
    return loadOptions(shopId, date).then((loaded) => {
      if (isNewest()) setAll((before) => loaded ?? before ?? usualOptions());
    });
  }, [begin, date, shopId]);

  useEffect(() => {
    if (visit) void load();
  }, [visit, load]);

  const longer = all?.filter(({ value }) => Number(value) >= Number(least));
  const isTooShort = !!all?.length && longer?.length === 0;
  const options = isTooShort && !isOffer ? all : longer;
  return {
    options,
    /** The day has courses, but none of the length that was asked for, or a longer one. */
    isTooShort,
    /** The length that was asked for, also where the day has none of it. */
    wanted,
    option: options?.find(({ value }) => Number(value) === wanted),
    want: setWanted,
    reload: load,
  };
}
