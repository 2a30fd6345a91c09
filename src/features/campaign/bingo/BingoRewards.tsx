import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { BingoDetail } from '@/types/content';
import { accentText, font, hairline } from '@/ui/look';
import { ImageView, Text } from '@/ui/UiKit';

const WIDTH = Dimens.screenWidth - 30;

/** What a row, two rows and the whole card bring. */
export function BingoRewards({ mission_conditions }: Pick<BingoDetail, 'mission_conditions'>) {
  const styles = useStyles(sheet);
  if (!mission_conditions?.length) return null;
  return (
    <View style={styles.rewards}>
      <Text accessibilityRole="header" style={styles.heading}>
        {t('Bingo.rewards')}
      </Text>
      {mission_conditions.map(({ gift_image, is_completed }, index) => (
        <View key={index} style={[styles.reward, isTrue(is_completed) && styles.won]}>
          <ImageView source={{ uri: gift_image }} style={styles.picture} />
          {isTrue(is_completed) && (
            <View style={styles.veil}>
              <Text style={styles.tag}>{t('Bingo.won')}</Text>
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  rewards: { alignItems: 'center', gap: 10 },
  heading: {
    alignSelf: 'stretch',
    marginHorizontal: 16,
    fontSize: font.heading,
    fontWeight: 'bold',
  },
  reward: { overflow: 'hidden', borderWidth: 1, borderRadius: 8, borderColor: hairline },
  won: { borderWidth: 2, borderColor: Colors.persimmon },
  picture: { width: WIDTH, height: WIDTH / 6 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'flex-end',
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  tag: {
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderBottomLeftRadius: 8,
    fontSize: font.note,
    fontWeight: 'bold',
    color: Colors.white,
    backgroundColor: accentText.light,
  },
});
