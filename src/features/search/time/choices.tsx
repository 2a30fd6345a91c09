import { useRef, useState } from 'react';
import { ScrollView } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

/** Heads a group of choices. */
export function Heading({ text }: { text: string }) {
  const styles = useStyles(sheet);
  return (
    <Text accessibilityRole="header" style={styles.heading}>
      {text}
    </Text>
  );
}

interface ChoiceProps {
  label: string;
  isChosen: boolean;
  disabled?: boolean;
  onPress: () => void;
  isRound?: boolean;
}

export function Choice({ label, isChosen, disabled, onPress, isRound = false }: ChoiceProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      disable={disabled}
      onPress={onPress}
      style={[styles.choice, isRound && styles.round, isChosen && styles.chosen]}
    >
      <Text style={[styles.choiceText, isChosen && styles.chosenText]}>{label}</Text>
    </Touchable>
  );
}

const CHIP = 72;
const CHIP_GAP = 8;

interface MinuteRowProps {
  minutes: number[];
  chosen: number;
  onChoose: (minutes: number) => void;
}

/** Starts with the chosen length in view. */
export function MinuteRow({ minutes, chosen, onChoose }: MinuteRowProps) {
  const styles = useStyles(sheet);
  const row = useRef<ScrollView>(null);
  const [start] = useState(() => Math.max(0, minutes.indexOf(chosen) - 1) * (CHIP + CHIP_GAP));
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      onLayout={() => row.current?.scrollTo({ x: start, animated: false })}
      contentContainerStyle={styles.minutes}
    >
      {minutes.map((value, index) => (
        <Choice
          key={index}
          label={`${value}${t('ChoosePerson.minutes')}`}
          isChosen={value === chosen}
          onPress={() => onChoose(value)}
        />
      ))}
    </ScrollView>
  );
}

const sheet = createDynamicStyle({
  heading: {
    marginBottom: scale(10),
    paddingHorizontal: 16,
    fontSize: textSize(15),
    fontWeight: 'bold',
  },
  minutes: { gap: CHIP_GAP, paddingHorizontal: 16 },
  choice: {
    width: CHIP,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: createDynamicValue(Colors.cloudGray, Colors.shuttleGray),
    borderRadius: radius.pill,
  },
  round: { width: 44 },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  choiceText: { fontSize: textSize(15) },
  chosenText: { fontWeight: 'bold', color: Colors.white },
});
