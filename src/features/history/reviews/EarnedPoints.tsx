import { ImageBackground, StyleSheet, type ImageSourcePropType } from 'react-native';

import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { accentText, font } from '@/ui/look';
import { Text } from '@/ui/UiKit';

interface Props {
  points: Numeric;
  picture: ImageSourcePropType;
  height: number;
}

/** Thanks for a review, with what it has earned. */
export function EarnedPoints({ points, picture, height }: Props) {
  return (
    <ImageBackground
      source={picture}
      resizeMode="cover"
      imageStyle={styles.picture}
      style={[styles.panel, { height }]}
    >
      <Text style={styles.thanks}>{t('ReviewOrder.thank_for_cooperation')}</Text>
      <Text style={styles.earned}>{t('ReviewOrder.earned_points')}</Text>
      <Text style={styles.points}>
        {points}
        <Text style={styles.unit}>pt</Text>
      </Text>
    </ImageBackground>
  );
}

// The pictures are light in both themes.
const styles = StyleSheet.create({
  panel: { alignItems: 'center', justifyContent: 'center', gap: 6 },
  picture: { width: '100%', height: '100%' },
  thanks: { fontSize: font.heading, fontWeight: 'bold', color: Colors.textBlack },
  earned: { fontSize: font.body, color: Colors.textBlack },
  points: { fontSize: 56, lineHeight: 68, fontWeight: 'bold', color: accentText.light },
  unit: { fontSize: font.title, fontWeight: 'bold', color: accentText.light },
});
