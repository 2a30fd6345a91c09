import { getState } from '@/data/store/access';
import { selectHighload } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Constant } from '@/resources/constants';
import type { ShopId } from '@/types/base';
import type { SearchCondition } from '@/types/booking';
import type { NominationChoice } from '@/types/therapist';

import { isTrue } from './compare';
import { therapistIdToString, therapistTypeStr } from './nomination';

/** On from a chosen time: to the menu where the server asks for one, else to the confirmation. */
export function continueBooking(paramConfim: object): void {
  const { flag_show_menu_shop, menu_ui_version } = selectHighload(getState());
  if (!isTrue(flag_show_menu_shop)) {
    NavigationHelper.navigate('ConfirmBooking', { ...paramConfim });
    return;
  }
  const menu =
    menu_ui_version === Constant.MENU_UI_VERSION.CHOOSE_MENU ? 'ChooseMenuScreen' : 'MenuShop';
  NavigationHelper.navigate(menu, { ...paramConfim, paramConfim, dataModify: null });
}

/** The week calendar's own record of a condition; the therapists in it are chosen there. */
export const weekCalendarReservation = (
  condition: SearchCondition,
  shopId: ShopId | undefined,
  businessStartTime: string | undefined,
  listTherapist: readonly NominationChoice[] = condition.listTherapist ?? [],
) => ({
  shop_id: shopId,
  target_date: condition.targetDate.targetDateEN,
  minutes_interval: 5,
  treatment_minutes: condition.coursesMinutes.treatment_minutes,
  product_ids: condition.coursesMinutes.id,
  nomination_type: therapistTypeStr(condition.listTherapist),
  therapist_id: therapistIdToString(condition.listTherapist),
  number_of_customers: condition.numberOfCustomers,
  reservation_start_time: condition.availableTime,
  business_start_time: businessStartTime,
  listTherapist,
});
