import { FlashList } from '@shopify/flash-list';
import { useEffect } from 'react';
import { View } from 'react-native';

import { getOrders } from '@/data/api/reservations';
import { useAppSelector, useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { listOf } from '@/data/util/response';
import { useVisit } from '@/data/util/useClock';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground } from '@/ui/look';
import { NoCoupon } from '@/ui/NoCoupon';
import { RefreshControl } from '@/ui/RefreshControl';
import { Spinner } from '@/ui/Spinner';
import { LoadState, NavBar } from '@/ui/UiKit';

import { PAGE, usePages } from '../usePages';
import { OrderItem } from './OrderItem';

async function readOrders(offset: number) {
  const items = await listOf(getOrders(PAGE, offset, true));
  return items && { items };
}

/** The visits as the older screens list them. */
export function OrdersScreen() {
  const styles = useStyles(sheet);
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const orders = usePages(
    customer ? String(customer) : undefined,
    readOrders,
    ({ Order: order }) => order.id,
  );
  const { reload } = orders;
  const visit = useVisit();
  useEffect(() => {
    if (visit > 1) void reload();
  }, [reload, visit]);

  return (
    <View style={styles.screen}>
      <NavBar title={t('Order.title')} />
      <FlashList
        data={orders.items}
        keyExtractor={({ Order: order }) => String(order.id)}
        renderItem={({ item }) => (
          <View style={styles.item}>
            <OrderItem key={item.Order.id} item={item} />
          </View>
        )}
        ListEmptyComponent={
          <LoadState
            status={customer ? orders.status : 'empty'}
            onRetry={reload}
            empty={<NoCoupon title={t('Order.treatmentHistory')} title2={t('Order.notYet')} />}
          />
        }
        refreshControl={<RefreshControl refreshing={orders.isRefreshing} onRefresh={reload} />}
        onEndReached={orders.loadMore}
        onEndReachedThreshold={0.5}
        ListFooterComponent={
          <View style={styles.footer}>
            {orders.paging === 'following' && <Spinner size="large" color={Colors.persimmon} />}
          </View>
        }
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  item: { paddingVertical: 8 },
  footer: { minHeight: 100, alignItems: 'center' },
});
