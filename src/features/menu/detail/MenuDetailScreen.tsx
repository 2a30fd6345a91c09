import { ScrollView, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { font, page, radius, sheetBar } from '@/ui/look';
import { ImageView, NavBar, Text } from '@/ui/UiKit';

import { BookingInfo } from '../BookingInfo';
import { ForAllNote } from '../ForAllNote';
import { TotalPrice } from '../TotalPrice';
import { MenuOptions } from './MenuOptions';
import { SelectedMenuItem } from './SelectedMenuItem';
import { useMenuDetail, type MenuDetailParams } from './useMenuDetail';

const EVENTS = AnalyticsName.MenuShop;

/** One menu with its options and its price. */
export function MenuDetailScreen({ route }: ScreenProps<MenuDetailParams>) {
  const styles = useStyles(sheet);
  const params = route.params ?? {};
  const { order = {}, dataMenu, dataOptions = [], dataModify, toConfirmUpdate } = params;
  const detail = useMenuDetail(params);
  const tracking = { shop_id: order.shop_id };
  return (
    <View style={styles.screen}>
      <NavBar
        title={order.shop_name}
        eventName={EVENTS.previous_menu_id.replace('{{id}}', String(dataMenu?.id))}
        eventParam={tracking}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <BookingInfo order={order} />
        {!!dataMenu?.image && <ImageView source={{ uri: dataMenu.image }} style={styles.image} />}
        <Header title={t('MenuChoice.chosen')} />
        <SelectedMenuItem order={order} options={dataOptions} detail={detail} />
        <Header title={t('MenuChoice.options')} />
        <MenuOptions
          options={dataOptions}
          chosen={detail.choice.options}
          shopId={order.shop_id}
          onPress={detail.toggle}
        />
      </ScrollView>
      <ForAllNote order={order} dataModify={dataModify} toConfirmUpdate={toConfirmUpdate} />
      <TotalPrice total={detail.total} onPress={detail.goOn} eventParam={tracking} />
    </View>
  );
}

function Header({ title }: { title: string }) {
  const styles = useStyles(sheet);
  return (
    <Text accessibilityRole="header" style={styles.header}>
      {title}
    </Text>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  content: { paddingBottom: 24 },
  image: { margin: 16, aspectRatio: 4 / 3, borderRadius: radius.card },
  header: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    fontSize: font.body,
    fontWeight: 'bold',
    backgroundColor: sheetBar,
  },
});
