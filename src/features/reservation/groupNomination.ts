import { queryText } from '@/data/api/query';
import { getListTherapistAvaiable } from '@/data/api/therapists';
import type { UpdateBody } from '@/data/booking/reservationUpdate';
import { fieldsOf } from '@/data/util/response';
import type { GroupParams } from '@/features/calendar/group/useGroupNomination';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Id, Numeric, ShopNo } from '@/types/base';
import type { NominationList } from '@/types/therapist';

interface Therapists {
  /** What they were asked for with. */
  query: string;
  list: NominationList;
}

/** The therapists who could treat the persons of a reservation as it is about to be. */
export async function readTherapists(
  change: UpdateBody,
  product: Id,
): Promise<Therapists | undefined> {
  const query = queryText([
    ['shop_id', change.shop_id as Id],
    ['target_date', change.target_date as string],
    ['reservation_start_time', change.reservation_start_time as string],
    ['treatment_minutes', change.treatment_minutes as Numeric],
    ['product_ids[]', product],
    ['number_of_customers', change.max_pax as Numeric],
    ['reservation_id', change.reservations[0]?.reservation_id],
  ]);
  const list = await fieldsOf(getListTherapistAvaiable(query));
  return list && { query, list };
}

interface Basis {
  product: Id;
  therapists: Therapists;
  shopNo: ShopNo | undefined;
}

/** Each person of a group chooses a therapist on that screen, which also sends the change. */
export function openGroupNomination(
  change: UpdateBody,
  { product, therapists, shopNo }: Basis,
): void {
  const { query, list } = therapists;
  NavigationHelper.navigate('MultipleTherapistScreen', {
    data: { ...change, product_ids: product, query, shop_no: shopNo } as GroupParams['data'],
    data_therapist: list,
    from: 'modify',
    reservationsID: { id: change.reservations[0]?.reservation_id },
  });
}
