import { useState, type ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { TherapistAward, TherapistDetail } from '@/types/therapist';
import { accentText, fingerHigh, quietText, radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

import { isLongComment, menusOf, treatmentBand } from './card.rules';

export function Comment({ text }: { text: string | undefined }) {
  const styles = useStyles(sheet);
  const [isOpen, setOpen] = useState(false);
  if (!text) return null;
  // A short one is shown whole, however many lines it takes: nothing under it would open it.
  const isLong = isLongComment(text);
  return (
    <View>
      <Text numberOfLines={isLong && !isOpen ? 3 : undefined} style={styles.comment}>
        {text}
      </Text>
      {isLong && (
        <Touchable onPress={() => setOpen(!isOpen)} style={styles.more}>
          <Text style={styles.moreText}>
            {t(isOpen ? 'TherapistCard.showLess' : 'TherapistCard.showAll')}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

interface SectionProps {
  title: string;
  icon: ImageSourcePropType;
  children: ReactNode;
}

export function Section({ title, icon, children }: SectionProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Image
          source={icon}
          resizeMode="contain"
          tintColor={Colors.persimmon}
          style={styles.icon}
        />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      {children}
    </View>
  );
}

export function Achievements({ detail }: { detail: TherapistDetail | undefined }) {
  const styles = useStyles(sheet);
  const rank = detail?.ranking_by_pref;
  return (
    <View style={styles.box}>
      <View style={styles.fact}>
        <Text style={styles.label}>{t('TherapistCard.treatments')}</Text>
        <Text style={styles.value}>{treatmentBand(detail?.total_treatments)}</Text>
      </View>
      <Text style={styles.note}>{t('TherapistCard.treatmentsNote')}</Text>
      {!!rank?.ranking_index && (
        <View style={styles.fact}>
          <Text style={styles.label}>{t('TherapistCard.ranking')}</Text>
          <Text style={styles.value}>
            {t('TherapistCard.rank', { pref: rank.pref_name, index: rank.ranking_index })}
          </Text>
        </View>
      )}
    </View>
  );
}

export function Award({ award }: { award: TherapistAward }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.award}>
      <Text style={styles.awardName}>{award.ranking_name}</Text>
      <Text style={styles.awardText}>
        {t('TherapistCard.award', {
          year: award.awarded_year,
          description: award.badge_description,
          rank: award.rank_position,
        })}
      </Text>
    </View>
  );
}

/** All treatments; those that the therapist gives stand out. */
export function Menus({ detail }: { detail: TherapistDetail | undefined }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.tags}>
      {menusOf(detail).map(({ name, isOffered }) => (
        <Text key={name} style={[styles.tag, isOffered && styles.offered]}>
          {name}
        </Text>
      ))}
    </View>
  );
}

const notOffered = createDynamicValue('#C0C0C0', Colors.graniteGray);

const sheet = createDynamicStyle({
  comment: { fontSize: textSize(15), lineHeight: textSize(22) },
  more: { ...fingerHigh(30), alignSelf: 'flex-end' },
  moreText: { fontSize: textSize(12), color: accentText },
  section: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 18, height: 18 },
  title: { fontSize: textSize(15), fontWeight: 'bold' },
  box: {
    gap: 6,
    padding: 12,
    borderRadius: radius.field,
    backgroundColor: createDynamicValue(Colors.whiteSmoke3, Colors.charcoalGray),
  },
  fact: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'baseline',
    gap: 4,
  },
  label: { fontSize: textSize(13) },
  value: { fontSize: textSize(17), fontWeight: 'bold' },
  note: { fontSize: textSize(12), lineHeight: textSize(16), color: quietText },
  award: { gap: 2 },
  awardName: { fontSize: textSize(13), fontWeight: 'bold' },
  awardText: { fontSize: textSize(13), lineHeight: textSize(19), color: quietText },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderColor: notOffered,
    borderRadius: radius.card,
    fontSize: textSize(12),
    color: notOffered,
  },
  offered: { borderColor: Colors.persimmon, color: accentText },
});
