import { Image, StyleSheet } from 'react-native';

import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { widthPercentageToDP } from '@/resources/metrics';
import { Touchable } from '@/ui/Touchable';

export function RankingBanner() {
  return (
    <Touchable
      accessibilityLabel="セラピストランキング"
      eventName={AnalyticsName.Ranking.tpranking_banner}
      onPress={() =>
        NavigationHelper.open(['BottomTabs', 'TopScreen', 'TherapistRankingTopScreen'], {
          tabIndex: 1,
        })
      }
    >
      <Image source={Images.IMAGE_BANNER_RANKING_TOP} resizeMode="cover" style={styles.banner} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', height: widthPercentageToDP(15) },
});
