import type { BookingPerson, BookingRequest } from '@/data/util/booking';
import type { Flag, Id, Numeric, ServerRecord, ShopId } from '@/types/base';
import type { CancelWaitingRecord, ReservableTimeItem, SearchCondition } from '@/types/booking';
import type { RewardItem } from '@/types/coupon';
import type { ShopCommon } from '@/types/shop';
import type { UserInfo } from '@/types/state';
import type { NominationChoice } from '@/types/therapist';

/** The shop as the roads hand it over: a page's record, a row of a list or a proposal. */
export interface BookedShop extends ShopCommon {
  id?: Id;
  shop_id?: Id;
  business_hour_start?: string;
}

export interface RequestPerson extends Omit<Partial<BookingPerson>, 'product_ids'> {
  last_name_furigana?: string;
  first_name_furigana?: string;
  /** Course or option ids; the keys differ from road to road, only the values count. */
  product_ids?: Record<string, Id | undefined>;
  if_use_university_option?: Flag;
  /** There, even if empty, when the booking takes up an offer. */
  reward_items?: RewardItem[];
}

interface RequestSkeleton extends Omit<Partial<BookingRequest>, 'reservations'> {
  reservations?: RequestPerson[];
}

/** The menu that was chosen before; the options of the confirmation are then left out. */
interface MenuShopInfo {
  /** Names, one a line. */
  value?: string;
  isLastOrder?: boolean;
  useProductIds?: boolean;
  menuIds?: Id[];
}

interface Condition extends Partial<Omit<SearchCondition, 'listTherapist'>> {
  /** The day calendar writes it so. */
  courseMinutes?: { treatment_minutes?: Numeric };
  /** A single record from the week calendar of one therapist. */
  listTherapist?: NominationChoice[] | NominationChoice;
}

interface BookingContact {
  phone_no: string;
  birth_date: string;
  email_address: string;
  members_card_no: string;
  gender: Id;
  customer_name: string;
  last_name_kanji: string;
  first_name_kanji: string;
  last_name_furigana: string;
  first_name_furigana: string;
}

/** What the screens before hand over, with their spelling. */
export interface ConfirmBookingParams extends Partial<BookingContact> {
  dataDetail?: BookedShop;
  searchCondition?: {
    searchConditonObj?: Condition;
    reservableTimeItem?: Partial<ReservableTimeItem> | null;
    currentDate?: string;
  };
  target_time_confirm?: string;
  dataApiConfirmBooking?: RequestSkeleton;
  menuShopInfo?: MenuShopInfo;
  /** As it was shown there, such as "6,500 円". */
  totalPrice?: string;
  /** The request has the customer's contact already. */
  formShopDetail?: boolean;
  bookingAny?: boolean;
  applyToSCIin15minutes?: boolean;
  fromScreen?: string;
  flagShowListShop?: boolean;
  fromWaitingCancel?: boolean;
  blockSuggest?: boolean;
  fromTPFavorite?: boolean;
  modifyAlert?: boolean;
  oldReservation?: CancelWaitingRecord;
  idLogAppAction?: Id;
  eventTrackingType?: string;
  eventTrackingParam?: ServerRecord;
  showExtendPremium?: string;
  /** Each person has a nomination of their own. */
  fromMultiTP?: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ConfirmBooking: ConfirmBookingParams;
  }
}

/** The same with every field that is read, whatever the road has left out. */
export interface BookingEntry extends BookingContact {
  params: ConfirmBookingParams;
  shop: BookedShop;
  request: RequestSkeleton & { reservations: RequestPerson[] };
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

const firstOf = (list: NominationChoice[] | NominationChoice | undefined) =>
  Array.isArray(list) ? list[0] : list;

export function readEntry(params: ConfirmBookingParams, user: UserInfo | null): BookingEntry {
  const { searchCondition, dataApiConfirmBooking: request = {} } = params;
  const condition = searchCondition?.searchConditonObj;
  const slot = searchCondition?.reservableTimeItem || undefined;
  const reservations = request.reservations ?? [];
  const minutes =
    condition?.coursesMinutes?.treatment_minutes || condition?.courseMinutes?.treatment_minutes;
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
    searchedMinutes: Number(minutes) || 0,
    firstNomination: firstOf(condition?.listTherapist),
    isOffer: reservations[0]?.reward_items !== undefined,
    phone_no: params.phone_no || user?.phone_no || '',
    birth_date: params.birth_date || user?.birth_date || '',
    email_address: params.email_address || '',
    members_card_no: params.members_card_no || '',
    gender: params.gender || '',
    customer_name: params.customer_name || '',
    last_name_kanji: params.last_name_kanji || '',
    first_name_kanji: params.first_name_kanji || '',
    last_name_furigana: params.last_name_furigana || '',
    first_name_furigana: params.first_name_furigana || '',
  };
}
