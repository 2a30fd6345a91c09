import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistCardData, TherapistReviews } from '@/types/therapist';
import { accentText, font, hairline, quietText } from '@/ui/look';
import { Text } from '@/ui/UiKit';

import { shareOf } from './reviews.rules';

interface Props {
  dataCard: TherapistCardData;
  counts: TherapistReviews['total_star'];
}

const STARS = [5, 4, 3, 2, 1] as const;

/** The average, and how the reviews spread over the stars. */
export function Score({ dataCard, counts }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.score}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('TherapistReviews.title')}
      </Text>
      <View style={styles.row}>
        <Text style={styles.average}>{dataCard.therapist_ranking || 0}</Text>
        <View style={styles.bars}>
          {STARS.map((stars) => {
            const share = shareOf(counts, stars);
            return (
              <View
                key={stars}
                accessible
                accessibilityLabel={t('TherapistReviews.bar', { stars, share: Math.round(share) })}
                style={styles.barRow}
              >
                <View style={styles.marks}>
                  {Array.from({ length: stars }, (_, place) => (
                    <Image
                      key={place}
                      source={Images.IC_STAR}
                      resizeMode="contain"
                      style={styles.mark}
                    />
                  ))}
                </View>
                <View style={styles.track}>
                  <View style={[styles.filled, { width: `${share}%` }]} />
                </View>
              </View>
            );
          })}
        </View>
      </View>
      <View style={styles.notes}>
        <Text style={styles.scale}>{t('TherapistReviews.scale')}</Text>
        <Text style={styles.scale}>
          <Text style={styles.count}>{dataCard.reviews || 0}</Text>
          {t('TherapistReviews.count')}
        </Text>
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  score: { gap: 6, padding: 16, borderBottomWidth: 1, borderBottomColor: hairline },
  title: { fontSize: font.heading, fontWeight: 'bold' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  average: { fontSize: textSize(44), lineHeight: textSize(54), fontWeight: 'bold' },
  bars: { flex: 1, gap: 3 },
  barRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  marks: { width: 54, flexDirection: 'row', justifyContent: 'flex-end' },
  mark: { width: 10, height: 10 },
  track: {
    flex: 1,
    height: 5,
    overflow: 'hidden',
    borderRadius: 3,
    backgroundColor: createDynamicValue(Colors.whisper, Colors.charcoalGray),
  },
  filled: { height: '100%', backgroundColor: Colors.persimmon },
  notes: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline' },
  scale: { fontSize: font.small, color: quietText },
  count: { fontSize: font.body, fontWeight: 'bold', color: accentText },
});
