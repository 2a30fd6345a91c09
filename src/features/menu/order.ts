import type { UpdateBody, UpdateEntry } from '@/data/booking/reservationUpdate';
import type { Id, Numeric, ShopId } from '@/types/base';
import type { BookingParams, BookingPerson } from '@/types/bookingRequest';
import type { ReservationProduct } from '@/types/reservation';
import type { ShopCommon } from '@/types/shop';

/** What a menu is chosen for: shop, time and persons, of a new booking or of a reservation. */
export interface MenuOrder {
  shop_id?: ShopId;
  shop_name?: string;
  target_date?: string | null;
  reservation_start_time?: string | null;
  treatment_minutes?: Numeric;
  max_pax?: Numeric;
  reservations?: (BookingPerson & { reservation_products?: ReservationProduct[] })[];
}

/** A reservation on its way to another menu. */
export interface ChangedReservation extends UpdateBody, Omit<MenuOrder, 'reservations'> {
  reservations: (UpdateEntry & BookingPerson)[];
  /** Whose menu changes, counted from 0. */
  indexTP?: number;
  /** Where the change leads back to. */
  reservationsID?: { id: Id };
}

/** For both generations of menu screens. */
export interface MenuScreenParams extends BookingParams {
  /** The booking that goes on with the chosen menu; null while a reservation is changed. */
  paramConfim: BookingParams | null;
  dataModify: ChangedReservation | null;
  dataShop: ShopCommon;
  /** The changed reservation is shown before it is sent. */
  toConfirmUpdate: boolean;
  customBackAction: () => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ChooseMenuScreen: MenuScreenParams;
    MenuShop: MenuScreenParams;
  }
}

export const orderOf = ({
  dataModify,
  dataApiConfirmBooking,
}: Partial<MenuScreenParams>): MenuOrder =>
  (dataModify as MenuOrder | null | undefined) ?? dataApiConfirmBooking ?? {};

type Context = Pick<Partial<MenuScreenParams>, 'dataModify' | 'toConfirmUpdate'>;

/** Whose menu it is. */
export const personOf = ({ dataModify }: Context): number => dataModify?.indexTP ?? 0;

/** One person of a reservation gets another menu; otherwise everybody gets the same. */
export const isForOne = ({ dataModify, toConfirmUpdate }: Context): boolean =>
  !!dataModify && !toConfirmUpdate;
