import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { dateText } from '@/data/util/format';
import { AnalyticsName } from '@/resources/analyticsName';
import { Colors } from '@/resources/colors';
import { Dimens, scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';
import type { BingoDetail, BingoMission } from '@/types/content';
import { disabled, font, quietText, radius, surface } from '@/ui/look';
import { CoachComponent, ImageView, Text, Touchable } from '@/ui/UiKit';

const EVENTS = AnalyticsName.BingoScreen;

interface Props {
  bingo: BingoDetail;
  selectedBingo?: BingoMission;
  onSelectBingo: (id: Id) => void;
}

/** The card: the chosen mission in words, and below it all of them. */
export function MissionBingo({ bingo, selectedBingo, onSelectBingo }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.panel, { backgroundColor: bingo.background_color }]}>
      <EventChallenge bingo={bingo} selectedBingo={selectedBingo} />
      <View style={styles.cells}>
        {bingo.missions?.map((mission) => (
          <BingoItem
            key={String(mission.id)}
            mission={mission}
            clearImage={bingo.clear_image}
            isSelected={mission === selectedBingo}
            onSelect={() => onSelectBingo(mission.id)}
          />
        ))}
      </View>
    </View>
  );
}

function EventChallenge({ bingo, selectedBingo: mission }: Omit<Props, 'onSelectBingo'>) {
  const styles = useStyles(sheet);
  const [isGuided, setGuided] = useState(false);
  const guide = mission?.coach?.images ?? [];
  const isCompleted = isTrue(mission?.is_completed);
  return (
    <View style={styles.challenge}>
      <Text style={styles.period}>
        {t('Bingo.period', {
          start: dateText(bingo.start_date, 'YYYY/M/D'),
          end: dateText(bingo.end_date, 'YYYY/M/D'),
        })}
      </Text>
      <View style={styles.row}>
        <View style={[styles.box, isCompleted && styles.greyed]}>
          {!!mission?.mission_name && (
            <Text numberOfLines={1} style={styles.name}>
              {`${mission.index} ${mission.mission_name}`}
            </Text>
          )}
          <Text numberOfLines={3} style={styles.description}>
            {mission?.mission_description || t('Bingo.choose')}
          </Text>
        </View>
        {guide.length > 0 && (
          <Touchable
            disable={isCompleted}
            eventName={EVENTS.bingo_guide}
            onPress={() => setGuided(true)}
            style={styles.guide}
          >
            <Text style={styles.guideLabel}>{t('Bingo.guide')}</Text>
          </Touchable>
        )}
      </View>
      {isGuided && <CoachComponent data={guide} onClose={() => setGuided(false)} />}
    </View>
  );
}

interface ItemProps {
  mission: BingoMission;
  clearImage?: string;
  isSelected: boolean;
  onSelect: () => void;
}

function BingoItem({ mission, clearImage, isSelected, onSelect }: ItemProps) {
  const styles = useStyles(sheet);
  const { index, image, mission_name: name } = mission;
  const isCompleted = isTrue(mission.is_completed);
  return (
    <Touchable
      accessibilityLabel={[index, name, isCompleted && t('Bingo.cleared')]
        .filter(Boolean)
        .join(' ')}
      accessibilityState={{ selected: isSelected }}
      eventName={t(EVENTS.bingo_cell, { index })}
      onPress={onSelect}
      style={[styles.cell, isSelected && styles.selected]}
    >
      <ImageView source={{ uri: image }} style={styles.fill} />
      <View style={styles.index}>
        <Text style={styles.indexText}>{index}</Text>
      </View>
      {!!name && (
        <Text numberOfLines={2} style={styles.mission}>
          {name}
        </Text>
      )}
      {isCompleted && (
        <View style={[styles.fill, styles.completed]}>
          <ImageView source={{ uri: clearImage }} resizeMode="contain" style={styles.fill} />
        </View>
      )}
    </Touchable>
  );
}

const CELL = Math.floor((Dimens.screenWidth - scale(72)) / 3);

const sheet = createDynamicStyle({
  panel: { gap: 16, paddingVertical: 16 },
  challenge: {
    gap: 8,
    marginHorizontal: 16,
    padding: 12,
    borderRadius: radius.card,
    backgroundColor: surface,
  },
  period: { textAlign: 'center', fontSize: font.small, color: quietText },
  row: { flexDirection: 'row', gap: 10 },
  box: { flex: 1, minHeight: 84, gap: 4, justifyContent: 'center', padding: 8, borderRadius: 8 },
  greyed: { backgroundColor: disabled.ground },
  name: { fontSize: font.body, fontWeight: 'bold' },
  description: { fontSize: font.small, lineHeight: 19 },
  guide: {
    width: 56,
    alignSelf: 'center',
    minHeight: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.field,
    backgroundColor: Colors.persimmon,
  },
  guideLabel: {
    textAlign: 'center',
    fontSize: font.small,
    fontWeight: 'bold',
    color: Colors.white,
  },
  cells: { width: CELL * 3, alignSelf: 'center', flexDirection: 'row', flexWrap: 'wrap' },
  cell: {
    width: CELL,
    height: CELL,
    borderWidth: 1,
    borderColor: Colors.white,
    overflow: 'hidden',
  },
  selected: { borderWidth: 3, borderColor: Colors.persimmon },
  fill: StyleSheet.absoluteFill,
  index: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  indexText: { fontSize: font.note, fontWeight: 'bold', color: Colors.textBlack },
  mission: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingHorizontal: 2,
    paddingVertical: 3,
    textAlign: 'center',
    fontSize: font.note,
    fontWeight: 'bold',
    color: Colors.textBlack,
    backgroundColor: 'rgba(255,255,255,0.85)',
  },
  completed: { backgroundColor: 'rgba(237,73,1,0.5)' },
});
