import { ScrollView, View } from 'react-native';

import { couponByShop } from '@/data/api/coupons';
import { useRead } from '@/data/requests/useRead';
import { useStyles } from '@/data/store/hooks';
import { listOf } from '@/data/util/response';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { CouponListEntry } from '@/types/coupon';
import type { ScreenProps } from '@/types/routes';
import { accentText, font, ground } from '@/ui/look';
import { EmptyState, LoadState, NavBar, Text } from '@/ui/UiKit';

import { shownGroups } from './coupon.rules';
import { ItemShop } from './ItemShop';

interface Params {
  data: CouponListEntry;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    CouponByShop: Params;
  }
}

/** Where a coupon can be used. */
export function CouponByShop({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const id = route.params?.data?.Coupon?.id;
  const {
    data: groups,
    status,
    reload,
  } = useRead(id ? String(id) : undefined, async () => {
    const answer = await listOf(couponByShop(id!));
    return answer && shownGroups(answer);
  });
  return (
    <View style={styles.screen}>
      <NavBar />
      <View style={styles.band}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Coupon.shops')}
        </Text>
      </View>
      <LoadState
        status={id ? status : 'empty'}
        onRetry={reload}
        empty={<EmptyState title={t('Coupon.noShops')} />}
      >
        <ScrollView contentContainerStyle={styles.list}>
          {groups?.map((group) => (
            <ItemShop key={String(group.pref_id)} item={group} />
          ))}
        </ScrollView>
      </LoadState>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  band: { paddingVertical: 12, backgroundColor: accentText.light },
  title: { textAlign: 'center', fontSize: font.heading, fontWeight: 'bold', color: Colors.white },
  list: { gap: 12, paddingVertical: 16 },
});
