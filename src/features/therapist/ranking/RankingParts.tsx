import { Image, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import { font, quietText, radius, surface } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { rankingTypes, type RankingType } from './ranking.rules';

interface TypesProps {
  selected: RankingType;
  onSelect: (type: RankingType) => void;
}

export function RankingTypes({ selected, onSelect }: TypesProps) {
  const styles = useStyles(sheet);
  return (
    <View accessibilityRole="radiogroup" style={styles.types}>
      {rankingTypes.map(({ type, label, icon }) => {
        const isSelected = type === selected;
        const look = isSelected ? styles.chosenText : styles.typeText;
        return (
          <Touchable
            key={type}
            accessibilityRole="radio"
            accessibilityState={{ checked: isSelected }}
            accessibilityLabel={label.replace('\n', '')}
            onPress={() => onSelect(type)}
            style={[styles.type, isSelected && styles.chosen]}
          >
            <Image source={icon} resizeMode="contain" tintColor={look.color} style={styles.icon} />
            <Text adjustsFontSizeToFit numberOfLines={2} style={[styles.label, look]}>
              {label}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const medals: Partial<Record<string, string>> = { 1: '#fab43e', 2: '#898989', 3: '#e93729' };

/** The first three have a medal. */
export function Rank({ value }: { value: Numeric | undefined }) {
  const styles = useStyles(sheet);
  const medal = medals[String(value)];
  return (
    <View
      accessible={value !== undefined}
      accessibilityLabel={value === undefined ? undefined : t('Ranking.rank', { value })}
      style={styles.rank}
    >
      {!!medal && (
        <Image
          source={Images.IC_RANKING}
          resizeMode="contain"
          tintColor={medal}
          style={styles.medal}
        />
      )}
      <Text style={styles.number}>{value}</Text>
    </View>
  );
}

/** While there is no ranking to show. */
export function Empty() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.empty}>
      <Text style={styles.emptyTitle}>{t('Ranking.empty')}</Text>
      <Text style={styles.emptyNote}>{t('Ranking.emptyNote')}</Text>
      <View style={styles.people}>
        {[Images.IMAGE_NO_DATA_TP_RANK_BOY, Images.IMAGE_NO_DATA_TP_RANK_GIRL].map(
          (image, place) => (
            <Image key={place} source={image} resizeMode="contain" style={styles.drawing} />
          ),
        )}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  types: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 12 },
  type: {
    flex: 1,
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 3,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: createDynamicValue(Colors.greyBorder, Colors.shuttleGray),
    backgroundColor: surface,
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  icon: { width: 16, height: 16 },
  label: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: textSize(12),
    lineHeight: textSize(16),
    fontWeight: 'bold',
  },
  typeText: { color: createDynamicValue(Colors.textBlack, Colors.white) },
  chosenText: { color: Colors.white },
  rank: { width: 28, alignItems: 'center' },
  medal: { width: 20, height: 20 },
  number: { fontSize: textSize(15), lineHeight: textSize(19), fontWeight: 'bold' },
  empty: { alignItems: 'center', paddingTop: scale(28), paddingHorizontal: 16 },
  emptyTitle: { fontSize: font.title, lineHeight: textSize(30), fontWeight: 'bold' },
  emptyNote: { textAlign: 'center', fontSize: font.small, color: quietText },
  people: { flexDirection: 'row', gap: 16, marginTop: scale(20) },
  drawing: { width: scale(104), height: scale(146) },
});
