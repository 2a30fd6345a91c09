import { getState } from '@/data/store/access';
import { selectHighload } from '@/data/store/selectors';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Constant } from '@/resources/constants';
import { isTrue } from './compare';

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
