import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { logEvent } from '@/data/util/analytics';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Menu, MenuCategory } from '@/types/booking';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { EmptyState, LoadState, NavBar } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';

import { BookingInfo } from '../BookingInfo';
import { orderOf, personOf, type MenuScreenParams } from '../order';
import { readBodyCourses, readMenu, useShopMenu } from '../useShopMenu';
import { CategoryStrip } from './CategoryStrip';
import { MenuGrid } from './MenuGrid';
import {
  isPreviousOrder,
  leavesMinutes,
  optionsOf,
  placeMenus,
  placeOfBooked,
  wholeMenus,
  withBodies,
} from './menus.rules';

const EVENTS = AnalyticsName.MenuShop;

const none: never[] = [];

const eventOf = (menu: Menu, isPrevious: boolean) => {
  if (menu.is_custom_menu) return EVENTS.menu_customize;
  if (isPrevious) return EVENTS.menu_lastused;
  return EVENTS.menu_selected.replace('{{id}}', String(menu.id));
};

/** The shop's menus by category; one that is tapped opens with its options. */
export function ChooseMenuScreen({ route: { params } }: ScreenProps<MenuScreenParams>) {
  return <MenusOfBooking key={useParamsKey(params)} params={params ?? {}} />;
}

function MenusOfBooking({ params }: { params: Partial<MenuScreenParams> }) {
  const styles = useStyles(sheet);
  const { dataModify, customBackAction } = params;
  const order = orderOf(params);
  const booked = dataModify
    ? (order.reservations?.[personOf(params)]?.reservation_products ?? none)
    : undefined;
  const { data, status, reload } = useShopMenu(params, async (question) => {
    const catalogue = await readMenu(question);
    if (!catalogue || !leavesMinutes(catalogue)) return catalogue;
    const whole = wholeMenus(catalogue);
    // A shop without a list of courses still has its whole menus.
    const courses = await readBodyCourses(order, whole.menu_shop?.length ? whole : catalogue);
    return courses && (courses.length > 0 ? withBodies(catalogue, courses) : whole);
  });
  /** As it was last distributed by the customer. */
  const [customized, setCustomized] = useState<Menu>();

  const categories = useMemo(
    () => (data ? placeMenus(data, order.treatment_minutes ?? 0, booked) : []),
    [data, order.treatment_minutes, booked],
  );
  const start = useMemo(() => placeOfBooked(categories, booked), [categories, booked]);
  const [opened, setOpened] = useState<MenuCategory['id']>();
  const category = categories.find(({ id }) => id === opened) ?? start.category;

  const report = (event: string) =>
    logEvent(event, {
      shop_id: order.shop_id ?? '',
      customer_id: getCustomerID(getState().auth),
    });

  const openMenu = (menu: Menu) => {
    const { paramConfim, fromScreen, flagShowListShop } = params;
    NavigationHelper.push('MenuDetailScreen', {
      order,
      paramConfirm: paramConfim && { ...paramConfim, fromScreen, flagShowListShop },
      dataModify,
      dataShop: params.dataShop,
      toConfirmUpdate: params.toConfirmUpdate,
      dataMenu: menu,
      dataOptions: category ? optionsOf(category) : [],
      customized,
      onCustomize: setCustomized,
    });
    report(eventOf(menu, isPreviousOrder(menu, data?.order ?? [])));
  };

  return (
    <View style={styles.screen}>
      <NavBar
        title={order.shop_name}
        customBackAction={customBackAction}
        eventName={EVENTS.menu_back}
        eventParam={{ shop_id: order.shop_id }}
      />
      <BookingInfo order={order} />
      {category ? (
        <>
          <CategoryStrip
            categories={categories}
            active={category.id}
            onChange={(id) => {
              report(EVENTS.menu_categories.replace('{{id}}', String(id)));
              setOpened(id);
            }}
          />
          <MenuGrid
            key={category.id}
            category={category}
            order={data?.order ?? []}
            chosen={category === start.category ? start.menuId : undefined}
            onPress={openMenu}
          />
        </>
      ) : (
        <LoadState
          status={status === 'ready' ? 'empty' : status}
          onRetry={reload}
          empty={<EmptyState title={t('MenuChoice.none')} description={t('MenuChoice.noneHint')} />}
        />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
