import { getReservableTimes } from '@/data/api/times';
import { therapistIdsBySex } from '@/data/booking/nomination';
import { comingGroups, mapTimesAvailable, type Slot } from '@/data/booking/slots';
import { listOf } from '@/data/util/response';
import type { Numeric, ShopId, ShopNo } from '@/types/base';
import type { NominationChoice } from '@/types/therapist';

import type { WeekCell } from './week.rules';

interface Conditions {
  shopId: ShopId | undefined;
  shopNo: ShopNo | undefined;
  opening: string | undefined;
  minutes: Numeric;
  persons: Numeric;
  nomination: NominationChoice | undefined;
  /** Those among whom a therapist was named. */
  therapists: readonly NominationChoice[] | undefined;
}

/** The start times of the day on which a half hour was tapped. */
export async function readCellTimes(
  { date, time }: WeekCell,
  { shopId, shopNo, opening, minutes, persons, nomination, therapists }: Conditions,
): Promise<Slot[] | undefined> {
  const isNamed = !!nomination?.therapist_id;
  const { male, female } = therapistIdsBySex(
    therapists?.filter(({ therapist_type }) => therapist_type === 'PERSONAL'),
  );
  const groups = await listOf(
    getReservableTimes({
      shopId: shopId ?? '',
      shopNo,
      date,
      treatmentMinutes: minutes,
      persons,
      nominationType: nomination?.therapist_type ?? 'NONE',
      therapistId: nomination?.therapist_id ?? '',
      startTime: time,
      businessStartTime: opening,
      maleIds: isNamed ? male : '',
      femaleIds: isNamed ? female : '',
    }),
  );
  return groups && mapTimesAvailable(comingGroups(groups, date));
}
