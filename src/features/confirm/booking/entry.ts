import type { ShopId } from '@/types/base';
import type { ReservableTimeItem } from '@/types/booking';
import type {
  BookingContact,
  BookingParams,
  BookingPerson,
  BookingRequest,
} from '@/types/bookingRequest';
import type { BookedShop } from '@/types/shop';
import type { UserInfo } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ConfirmBooking: BookingParams;
  }
}

/** The same with every field that is read, whatever the screen before has left out. */
export interface BookingEntry extends BookingContact {
  params: BookingParams;
  shop: Partial<BookedShop>;
  request: BookingRequest & { reservations: BookingPerson[] };
  shopId: ShopId;
  /** Business date. */
  date: string;
  /** "HH:mm", with hours up to 29. */
  time: string;
  persons: number;
  slot: Partial<ReservableTimeItem> | undefined;
  /** What was searched for; the slot can be of another length. */
  searchedMinutes: number;
  firstNomination: NominationChoice | undefined;
  isOffer: boolean;
}

export function readEntry(params: BookingParams, user: UserInfo | null): BookingEntry {
  const { searchCondition, dataApiConfirmBooking: request = {} } = params;
  const condition = searchCondition?.searchConditonObj;
  const slot = searchCondition?.reservableTimeItem || undefined;
  const reservations = request.reservations ?? [];
  return {
    params,
    shop: params.dataDetail || {},
    request: { ...request, reservations },
    shopId: request.shop_id ?? '',
    date:
      request.target_date ||
      condition?.targetDate?.targetDateEN ||
      params.target_time_confirm ||
      '',
    time: request.reservation_start_time || slot?.time || '',
    persons: Number(condition?.numberOfCustomers || request.max_pax) || reservations.length,
    slot,
    searchedMinutes: Number(condition?.coursesMinutes?.treatment_minutes) || 0,
    firstNomination: condition?.listTherapist?.[0],
    isOffer: reservations[0]?.reward_items !== undefined,
    phone_no: params.phone_no || user?.phone_no || '',
    birth_date: params.birth_date || user?.birth_date || '',
    email_address: params.email_address || user?.email || '',
    members_card_no: params.members_card_no || user?.members_card_no || '',
    gender: params.gender || user?.gender || '',
    customer_name: params.customer_name || user?.name || '',
    last_name_kanji: params.last_name_kanji || user?.last_name_kanji || '',
    first_name_kanji: params.first_name_kanji || user?.first_name_kanji || '',
    last_name_furigana: params.last_name_furigana || '',
    first_name_furigana: params.first_name_furigana || '',
  };
}
