import type { weekCalendarReservation } from '@/data/booking/weekCalendar';
import type { Flag, Id, ServerRecord, ShopId, ShopNo } from '@/types/base';
import type { DuplicateReservation, SearchCondition } from '@/types/booking';
import type { BookingParams } from '@/types/bookingRequest';
import type { ShopCommon } from '@/types/shop';
import type { NominationChoice } from '@/types/therapist';

/** The shop from which the customer comes; with a therapist, all shops where they work are offered. */
interface OriginShop extends ShopCommon {
  mst_shop_id?: ShopId;
  therapist_id?: Id | null;
}

export interface WeekCalendarParams {
  paramReservation: Partial<ReturnType<typeof weekCalendarReservation>> & {
    /** Where a login on the way goes on. */
    topAction?: string;
  };
  shop_no: ShopNo;
  dataDetail: OriginShop;
  flagShowListShop: boolean;
  /** The nomination to begin with; with `flagShowListShop` the therapist whose shops are shown. */
  tpDefault: NominationChoice | null;
  /** Says that a nomination was dropped on the way here. */
  forceShowTpNotAvailable: boolean;
  /** Takes conditions that were changed here back to the shop's page. */
  callBackUpdateParam: (condition: SearchCondition) => void;
  /** "0" leaves out the number of persons. */
  showChoosePerson: string;
  eventTrackingType: string;
  eventTrackingParam: ServerRecord | null;
  /** After a login: another reservation at that time, and the booking that was under way. */
  showConfirmModify: DuplicateReservation & { isConfirm?: Flag };
  paramsShop: BookingParams;
}

/** After a login only the booking that was under way is there: its shop is the one to choose at again. */
export function withShop(params: Partial<WeekCalendarParams>): Partial<WeekCalendarParams> {
  const { paramsShop } = params;
  if (params.shop_no || !paramsShop) return params;
  const { dataDetail, dataApiConfirmBooking: request } = paramsShop;
  return {
    ...params,
    shop_no: request?.shop_no,
    dataDetail,
    paramReservation: {
      shop_id: request?.shop_id,
      target_date: request?.target_date,
      reservation_start_time: request?.reservation_start_time,
      treatment_minutes: request?.treatment_minutes,
      number_of_customers: request?.max_pax,
      ...params.paramReservation,
    },
  };
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    WeekCalendar: WeekCalendarParams;
  }
}
