import { Image, ImageBackground, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { UserInfo } from '@/types/state';
import { font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { validityText } from './profile.rules';

/** The customer's rank; that of a royal member holds for a while. */
export function RankBanner({ customer }: { customer: UserInfo }) {
  const styles = useStyles(sheet);
  const isRoyal = isTrue(customer.loyal_member);
  const text = isRoyal ? styles.royalText : styles.text;
  const rank = (
    <View style={styles.rank}>
      <Text style={[styles.note, text]}>{t('MyPage.currentRank')}</Text>
      <Text style={[styles.name, text]}>{customer.member_grade_name}</Text>
    </View>
  );
  if (!isRoyal) {
    return (
      <View style={[styles.banner, styles.plain]}>
        <Image source={Images.IC_RANK_NORMAL} style={styles.icon} tintColor={styles.text.color} />
        {rank}
      </View>
    );
  }
  return (
    <ImageBackground
      source={Images.IC_RANK_GOLD_BANNER}
      resizeMode="cover"
      imageStyle={styles.picture}
      style={styles.banner}
    >
      {rank}
      <View style={styles.period}>
        <Text style={[styles.note, text]}>{t('MyPage.rankPeriod')}</Text>
        <Text style={[styles.note, text]}>{validityText(customer)}</Text>
      </View>
    </ImageBackground>
  );
}

const sheet = createDynamicStyle({
  banner: {
    width: '100%',
    overflow: 'hidden',
    aspectRatio: 107 / 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
  },
  picture: { width: '100%', height: '100%' },
  plain: { backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.bgGreyWhiteDarkMode) },
  icon: { width: scale(28), height: scale(28) },
  rank: { flex: 1 },
  period: { alignItems: 'flex-end' },
  note: { fontSize: font.note },
  name: { fontSize: font.heading, fontWeight: 'bold' },
  text: { color: createDynamicValue(Colors.midnightGray, Colors.txtSilver) },
  royalText: { color: Colors.white },
});
