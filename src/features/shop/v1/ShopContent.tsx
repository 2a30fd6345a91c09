import { View } from 'react-native';

import { useAppSelector, useStyles } from '@/data/store/hooks';
import { selectHighload } from '@/data/store/selectors';
import { isTrue } from '@/data/util/compare';
import { floatsRanking, RankingBanner } from '@/features/therapist/ranking/RankingBanner';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';
import { LoadingComponent, LoadState, NavBar } from '@/ui/UiKit';

import type { ShopPageProps } from '../page/useShopPage';
import { ShopSkeleton } from '../v2/ShopSkeleton';
import { ShopSections } from './ShopSections';
import { useShopContent } from './useShopContent';

/** The older page of a shop, on which its free times can be booked at once. */
export const ShopContent = (props: ShopPageProps) => (
  <Page key={props.route.params?.shop_no_detail} {...props} />
);

function Page(props: ShopPageProps) {
  const styles = useStyles(sheet);
  const content = useShopContent(props);
  const flags = useAppSelector(selectHighload);
  const hasBanner = floatsRanking(flags) && isTrue(flags.flag_display_therapist_ranking);
  return (
    <View style={styles.screen}>
      <NavBar
        title={content.data.shop.shop_name}
        customBackAction={content.goBack}
        eventName={AnalyticsName.ShopDetailScreen.backShopDetail}
      />
      {content.status === 'loading' && <ShopSkeleton />}
      {content.status === 'failed' && <LoadState status="error" onRetry={content.reload} />}
      {content.status === 'ready' && (
        <>
          <ShopSections content={content} />
          {hasBanner && <RankingBanner onPress={content.openRanking} />}
        </>
      )}
      {content.isLoading && <LoadingComponent paddingHeader />}
    </View>
  );
}

const sheet = createDynamicStyle({ screen: { flex: 1, backgroundColor: page } });
