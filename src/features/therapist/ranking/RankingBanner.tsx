import { Image, StyleSheet } from 'react-native';

import { isTrue } from '@/data/util/compare';
import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { checkIsSmallScreen } from '@/resources/metrics';
import { t } from '@/resources/translator';
import type { Flag } from '@/types/base';
import { Touchable } from '@/ui/UiKit';

/** Whether it stays in sight. On the smallest phones it would hide too much of the page. */
export const floatsRanking = (flags: { flag_float_therapist_ranking?: Flag }) =>
  isTrue(flags.flag_float_therapist_ranking) && !checkIsSmallScreen();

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
