import { Image, ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { font, hairline, page, surface } from '@/ui/look';
import { EmptyState, LoadState, NavBar, Text } from '@/ui/UiKit';
import { useParamsKey } from '@/ui/useParamsKey';

import { ForAllNote } from '../ForAllNote';
import { isForOne, personOf, type MenuScreenParams } from '../order';
import { TotalPrice } from '../TotalPrice';
import { BookingInfo } from './BookingInfo';
import { ItemMenu } from './ItemMenu';
import { LatestOrder } from './LatestOrder';
import { useMenuShop } from './useMenuShop';

/** The older menu screen: all categories below each other, each with its courses and options. */
export function MenuShop({ route: { params } }: ScreenProps<MenuScreenParams>) {
  return <MenusOfBooking key={useParamsKey(params)} params={params ?? {}} />;
}

function MenusOfBooking({ params }: { params: Partial<MenuScreenParams> }) {
  const styles = useStyles(sheet);
  const menu = useMenuShop(params);
  const { order, list, previous, status } = menu;
  const isGroup = Number(order.max_pax) > 1;
  const { dataModify, toConfirmUpdate } = params;
  // It is booked again for one person, whatever the others get.
  const canRepeat = previous.length > 0 && !(isGroup && toConfirmUpdate);

  return (
    <View style={styles.screen}>
      <NavBar
        title={
          isGroup && isForOne(params)
            ? t('MenuShop.titleOfPerson', { value: personOf(params) + 1 })
            : t('MenuShop.title')
        }
        customBackAction={params.customBackAction}
        eventName={AnalyticsName.MenuShop.menu_back}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <BookingInfo order={order} />
        {canRepeat && <LatestOrder order={previous} onPress={() => menu.repeat(previous)} />}
        {list.map((category) => (
          <ItemMenu
            key={category.id}
            category={category}
            onCourse={(course) => menu.chooseCourse(category.id, course)}
            onOption={(option) => menu.switchOption(category.id, option)}
          />
        ))}
        {list.length === 0 && (
          <LoadState
            status={status === 'ready' ? 'empty' : status}
            onRetry={menu.reload}
            empty={
              <EmptyState title={t('MenuChoice.none')} description={t('MenuChoice.noneHint')} />
            }
          />
        )}
      </ScrollView>
      {list.length > 0 && (
        <ForAllNote order={order} dataModify={dataModify} toConfirmUpdate={toConfirmUpdate} />
      )}
      {menu.menus.length > 0 && (
        <View style={styles.chosen}>
          {menu.menus.map(({ name }, index) => (
            <View key={index} style={styles.line}>
              <Image
                source={Images.IC_SETTING}
                resizeMode="contain"
                style={[styles.icon, index > 0 && styles.noIcon]}
              />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            </View>
          ))}
        </View>
      )}
      <TotalPrice total={menu.total} onPress={menu.goOn} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { flexGrow: 1, gap: 16, padding: 16 },
  chosen: {
    gap: 2,
    paddingTop: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hairline,
    backgroundColor: surface,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 16, height: 16, tintColor: createDynamicValue('#000000', '#FFFFFF') },
  noIcon: { opacity: 0 },
  name: { flex: 1, fontSize: font.small, lineHeight: textSize(20) },
});
