import { useState } from 'react';
import { Image, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Images } from '@/resources/images';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';
import { page } from '@/ui/look';
import { NavBar, SegmentedTabs } from '@/ui/UiKit';

import { ListRankingArea } from './ListRankingArea';
import { rankingAreas, type RankedShop } from './ranking.rules';

interface Params {
  /** The area to begin with, see `rankingAreas`. */
  tabIndex: number;
  /** Opened from the page of a shop, which is ranked then. */
  fromShopDetail: boolean;
  dataShop: RankedShop;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    TherapistRanking: Params;
  }
}

const areaOf = (params: Partial<Params> | undefined) => Number(params?.tabIndex) || 1;

/** The therapists of the whole country, of a prefecture, nearby or of one shop by their ranks. */
export function TherapistRanking({ route: { params } }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const [held, setHeld] = useState({ params, area: areaOf(params) });
  // A link can open the screen anew while it is in front.
  if (held.params !== params) setHeld({ params, area: areaOf(params) });

  const goBack = () => {
    const isInHistory = getState().bottom.routeName === 'HistoryBookingScreen';
    if (params?.fromShopDetail && isInHistory) NavigationHelper.popToTop();
    else NavigationHelper.goBack();
  };

  return (
    <View style={styles.screen}>
      <NavBar customBackAction={goBack} />
      <Image source={Images.IMAGE_BANNER_RANKING} resizeMode="cover" style={styles.banner} />
      <SegmentedTabs
        items={rankingAreas}
        active={held.area}
        onChange={(area) => setHeld({ params, area })}
      />
      <ListRankingArea
        key={held.area}
        area={held.area}
        shop={params?.fromShopDetail ? params.dataShop : undefined}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  banner: { width: '100%', height: 'auto', aspectRatio: 375 / 110 },
});
