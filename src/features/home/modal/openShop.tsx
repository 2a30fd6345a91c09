import { getState } from '@/data/access';
import { onPressShopDetail } from '@/data/shops/openShop';
import { shopPageOfTab } from '@/data/shops/shopPage';
import { selectHighload } from '@/data/store/selectors';
import { logEvent } from '@/data/util/analytics';
import { isTrue } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { t } from '@/resources/translator';

import type { ModalBookingProps } from './actions';
import { productOf, type Condition } from './condition.rules';
import { ModalActionShopDetail } from './ModalActionShopDetail';

/** The shop's page takes the place of the modal, with what was chosen there. */
export function openShop(
  { dataShop: shop, dataTpSelected }: ModalBookingProps,
  condition: Condition,
  time?: string,
) {
  dismissPopup();
  // Groups choose one by one again.
  const nominations = condition.persons > 1 ? [] : dataTpSelected;
  const { shop_no, url_type, url_for_booking_online_sp } = shop;
  return onPressShopDetail({
    shop_no,
    url_type,
    url_for_booking_online_sp,
    customer_id: getCustomerID(getState().auth),
    params: {
      params: {
        treatment_minutes: condition.course.minutes,
        number_of_customers: condition.persons,
        targetDate: condition.date,
        product_id: productOf(condition),
        nominations: condition.isNominated ? nominations : undefined,
        isShowError: !!time,
        time,
      },
    },
  });
}

/** Tells on the shop's page that nobody is free then, and leads on to the calendar. */
export async function tellNothingFree(
  props: ModalBookingProps,
  time: string,
  condition: Condition,
): Promise<void> {
  await openShop(props, condition, time);
  if (NavigationHelper.getCurrentRouteName() !== shopPageOfTab()) return;
  showFullModal(
    <ModalActionShopDetail
      title={t('BookingCondition.nothingFree')}
      subTitle={t('BookingCondition.nothingFreeHint')}
      buttons={[t('BookingCondition.toCalendar')]}
      isShowCallSupport={isTrue(selectHighload(getState()).show_senior_call_btn)}
      callback={() => {
        logEvent(AnalyticsName.ShopDetailScreen.noReservationSlotsCalendar);
        dismissPopup();
        const search = {
          target_date: condition.date,
          reservation_start_time: time,
          treatment_minutes: condition.course.minutes,
          number_of_customers: condition.persons,
        };
        props.onGoToWeekCalendar?.(search, condition.isNominated);
      }}
    />,
    dismissPopup,
  );
}
