import { Image, StyleSheet } from 'react-native';

import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import { Touchable } from '@/ui/Touchable';

/** Leads to the rankings; as wide as its place. */
export function RankingBanner({ onPress }: { onPress: () => void }) {
  return (
    <Touchable
      accessibilityLabel={t('Therapist.ranking')}
      eventName={AnalyticsName.Ranking.tpranking_banner}
      onPress={onPress}
    >
      <Image source={Images.IMAGE_BANNER_RANKING_TOP} resizeMode="cover" style={styles.banner} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', height: 'auto', aspectRatio: 750 / 107 },
});
