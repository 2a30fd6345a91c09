import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { View } from 'react-native';

import { openSearch } from '@/data/destinations';
import { onPressShopDetail } from '@/data/shops/openShop';
import { getURIImageShop } from '@/data/shops/shops';
import { useStyles } from '@/data/store/hooks';
import { LoginScreen } from '@/features/auth/login/LoginScreen';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id, ShopNo } from '@/types/base';
import type { ScreenProps } from '@/types/routes';
import type { FavoriteShopEntry } from '@/types/shop';
import { hairline, page, quietText, radius } from '@/ui/look';
import { RefreshControl } from '@/ui/RefreshControl';
import { EmptyState, ImageView, LoadState, NavBar, Text, Touchable } from '@/ui/UiKit';

import { SwipeRow } from './SwipeRow';
import { useFavoriteList } from './useFavoriteList';

/** The favourite shops of the first generation; a swipe takes one out. */
export function FavoriteScreen({ route }: ScreenProps) {
  const styles = useStyles(sheet);
  const { data: shops, status, isRefreshing, reload, remove, customer } = useFavoriteList();
  const [openRow, setOpenRow] = useState<ShopNo>();
  if (!customer) return <LoginScreen route={route} />;

  return (
    <View style={styles.screen}>
      <NavBar title={t('favoriteScreen.title')} />
      <LoadState status={status} onRetry={reload} empty={<NoDataComponent />}>
        <FlashList
          data={shops}
          extraData={openRow}
          keyExtractor={({ Shop }) => String(Shop.id)}
          renderItem={({ item: { Shop: shop } }) => (
            <SwipeRow
              key={shop.id}
              isOpen={shop.id === openRow}
              onOpen={() => setOpenRow(shop.id)}
              label={t('favoriteScreen.remove', { value: shop.shop_name })}
              onDelete={() => remove(shop.id)}
            >
              <FavoriteRow shop={shop} customer={customer} />
            </SwipeRow>
          )}
          refreshControl={<RefreshControl refreshing={isRefreshing} onRefresh={reload} />}
        />
      </LoadState>
    </View>
  );
}

const NoDataComponent = () => (
  <EmptyState
    image={Images.SEARCH_NO_DATA}
    title={t('favoriteScreen.no_listShop_favorite')}
    button={t('favoriteScreen.button_message')}
    onPress={openSearch}
  />
);

function FavoriteRow({ shop, customer }: { shop: FavoriteShopEntry['Shop']; customer: Id }) {
  const styles = useStyles(sheet);
  const { id: shop_no, url_type, url_for_booking_online_sp } = shop;
  return (
    <Touchable
      eventName={AnalyticsName.ShopDetailAction.FavoriteScreen}
      eventParam={{ customer_id: customer, shop_no }}
      onPress={() =>
        onPressShopDetail({ shop_no, url_type, url_for_booking_online_sp, customer_id: customer })
      }
      style={styles.row}
    >
      <ImageView
        source={{ uri: getURIImageShop(shop_no, shop.ShopImage?.image) }}
        style={styles.photo}
      />
      <View style={styles.texts}>
        <Text style={styles.name}>{shop.shop_name}</Text>
        <Text numberOfLines={1} style={styles.note}>
          {shop.area_name}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          {shop.service_name}
        </Text>
      </View>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
  },
  photo: { width: scale(64), height: scale(64), borderRadius: radius.field },
  texts: { flex: 1, gap: 3 },
  name: { fontSize: textSize(15), fontWeight: 'bold' },
  note: { fontSize: textSize(13), color: quietText },
});
