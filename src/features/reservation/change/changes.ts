import { getState } from '@/data/access';
import { bookedShop } from '@/data/shops/bookedShop';
import { selectHighload, selectShowsNewer } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { MENU_UI_VERSION } from '@/resources/constants/booking';
import { t } from '@/resources/translator';
import type { RewardItem } from '@/types/coupon';

import { getTherapistName, type Reservation } from '../detail/reservation.rules';
import { changeOf } from './change.rules';

/*
 * From the choice of what to change to the screen that changes it. All but the first lead on to a last
 * look before anything is sent.
 */

export function changeTime(reservation: Reservation, openOlder: () => void): void {
  if (!selectShowsNewer(getState())) {
    openOlder();
    return;
  }
  const { first, shop } = reservation;
  NavigationHelper.push('CalendarScreenV2', {
    dataShop: bookedShop({
      id: first.mst_shop_id,
      no: shop.shop_id,
      record: { ...shop, business_end_time: shop.shop_business_end_time },
    }),
    dataUpdate: changeOf(reservation),
  });
}

export function changePersons(reservation: Reservation): void {
  NavigationHelper.navigate('UpdatePersonBooking', {
    dataUpdate: changeOf(reservation),
    dataDetail: reservation.shop,
    title: t('ChangePersons.title'),
  });
}

export function changeMenu(reservation: Reservation): void {
  const change = {
    ...changeOf(reservation),
    therapist_name: getTherapistName(reservation),
    // The older menu screen saves a previous order by itself, and leads back by this.
    reservationsID: { id: reservation.first.reservation_id ?? '' },
  };
  const shared = { paramConfim: null, dataShop: reservation.shop, toConfirmUpdate: true };
  if (selectHighload(getState()).menu_ui_version === MENU_UI_VERSION.CHOOSE_MENU) {
    NavigationHelper.push('ChooseMenuScreen', { ...shared, dataModify: change });
  } else {
    NavigationHelper.push('MenuShop', { ...shared, dataModify: { ...change, indexTP: 0 } });
  }
}

export function changeCoupons(reservation: Reservation, reward_items: RewardItem[]): void {
  const change = changeOf(reservation);
  const [first, ...others] = change.reservations;
  NavigationHelper.navigate('ConfirmUpdateBooking', {
    dataDetail: reservation.shop,
    dataUpdate: { ...change, reservations: [{ ...first, reward_items }, ...others] },
    flagHiddinModalRemoveCoupon: true,
  });
}
