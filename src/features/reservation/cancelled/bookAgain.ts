import { getState } from '@/data/access';
import { getShopOnline } from '@/data/api/shops';
import { therapistCalendar } from '@/data/booking/weekCalendar';
import { tellFailure } from '@/data/requests/failure';
import { shopPageOfReservation } from '@/data/shops/shopPage';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { showNotice } from '@/data/util/popups';
import { webViewShopOffWorking, webViewTessaro } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { UrlType } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { Id, Numeric, ShopId, ShopNo } from '@/types/base';
import type { ReservationShop } from '@/types/reservation';
import type { NominationType } from '@/types/therapist';

export interface CancelBookingParams {
  dataConfirmBooking: ReservationShop;
  shopInfo: ReservationShop;
  shopNo: ShopNo;
  /** What the first person had. */
  dataToCalendar: {
    therapist_id?: Id | null;
    therapist_name?: string;
    product_id?: Id;
    mst_shop_id?: ShopId;
    nomination_type?: NominationType;
  };
  therapistName: string;
  targetDateTime: string;
  totalTreatmentMinutes: Numeric;
  numberOfCustomers: Numeric;
  fromScreen: string;
  flagShowListShop: boolean;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CancelBooking: CancelBookingParams;
  }
}

type Cancelled = Partial<CancelBookingParams>;

const openPage = (uri: string | undefined) => NavigationHelper.navigate('WebViewScreen', { uri });

async function openShop({ shopInfo, shopNo = '' }: Cancelled): Promise<void> {
  if (sameId(shopInfo?.url_type, UrlType.OFFLINE)) {
    openPage(shopInfo?.url_for_booking_online_sp);
    return;
  }
  try {
    const customer = getCustomerID(getState().auth);
    const status = (await unlessLeft(withOverlay(() => getShopOnline(shopNo, customer))))?.data;
    if (!status) return;
    const isBookable = sameId(status.is_available_to_book_online, UrlType.ONLINE);
    if (isBookable && isTrue(status.is_online)) {
      NavigationHelper.navigate(shopPageOfReservation(), { shop_no_detail: shopNo });
    } else if (isBookable) {
      openPage(webViewShopOffWorking(shopNo));
    } else if (isTrue(status.is_web_view)) {
      openPage(webViewTessaro(shopNo));
    } else {
      const message = t('TopScreen.store_not_online');
      showNotice(t('AppName'), message);
    }
  } catch (failure) {
    tellFailure(failure);
  }
}

/** The week calendar of the same therapist, from the home's search conditions. */
function weekCalendarOf(cancelled: Cancelled) {
  const { shopInfo = {}, shopNo = '', dataToCalendar = {} } = cancelled;
  return therapistCalendar(
    {
      therapist_id: dataToCalendar.therapist_id ?? '',
      therapist_name: dataToCalendar.therapist_name,
      shopId: dataToCalendar.mst_shop_id,
      shopNo,
      businessStartTime: shopInfo.business_start_time,
      record: shopInfo,
    },
    { onGrid: true, flagShowListShop: !!cancelled.flagShowListShop },
  );
}

/** Whoever had named a therapist in the week calendar goes back there, the others to the shop. */
export async function bookAgain(cancelled: Cancelled): Promise<void> {
  const { fromScreen, dataToCalendar } = cancelled;
  if (fromScreen === 'CalendarScreen' && dataToCalendar?.nomination_type === 'PERSONAL') {
    NavigationHelper.navigate('WeekCalendarTopScreen', weekCalendarOf(cancelled));
  } else {
    await openShop(cancelled);
  }
}
