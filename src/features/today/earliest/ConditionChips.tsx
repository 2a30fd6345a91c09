import { Image, View } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { Images } from '@/resources/images';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { chosen, chosenText, radius } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

const PERSONS = [1, 2, 3];
const MINUTES = [30, 45, 60, 75, 90, 120, 150, 180];

export function ConditionSectionTitle() {
  const styles = useStyles(sheet);
  const isDark = useTheme() === 'dark';
  return (
    <View style={styles.section}>
      <Image
        source={Images.IC_SETTING}
        resizeMode="contain"
        tintColor={isDark ? Colors.textWhite : Colors.textBlack}
        style={styles.icon}
      />
      <Text accessibilityRole="header" style={styles.title}>
        {t('EarliestToday.conditions')}
      </Text>
    </View>
  );
}

export function ConditionDivider() {
  const styles = useStyles(sheet);
  return <View style={styles.divider} />;
}

export function ConditionLabel({ children }: { children: string }) {
  const styles = useStyles(sheet);
  return <Text style={styles.label}>{children}</Text>;
}

interface GroupProps {
  chosen: number;
  onPress: (value: number) => void;
}

export const TreatmentMinutesChips = (props: GroupProps) => (
  <Chips
    {...props}
    label={t('EarliestToday.minutes')}
    values={MINUTES}
    titleOf={(value) => t('EarliestToday.minutesOption', { value })}
  />
);

export const NumberOfCustomersChips = (props: GroupProps) => (
  <Chips
    {...props}
    label={t('EarliestToday.persons')}
    values={PERSONS}
    titleOf={(value) => t('EarliestToday.personsOption', { value })}
  />
);

interface ChipsProps extends GroupProps {
  label: string;
  values: readonly number[];
  titleOf: (value: number) => string;
}

/** Rows of four. */
function Chips({ label, values, titleOf, chosen, onPress }: ChipsProps) {
  const styles = useStyles(sheet);
  return (
    <View>
      <ConditionLabel>{label}</ConditionLabel>
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {values.map((value) => (
          <OptionChip
            key={value}
            title={titleOf(value)}
            isChecked={value === chosen}
            onPress={() => onPress(value)}
          />
        ))}
      </View>
    </View>
  );
}

interface OptionChipProps {
  title: string;
  isChecked: boolean;
  onPress: () => void;
}

/** Light in the dark theme too. */
function OptionChip({ title, isChecked, onPress }: OptionChipProps) {
  const styles = useStyles(sheet);
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: isChecked }}
      onPress={onPress}
      style={[styles.chip, isChecked && styles.checked]}
    >
      <Image
        source={isChecked ? Images.IC_CHECK : Images.IC_UNCHECK}
        resizeMode="contain"
        style={styles.mark}
      />
      <Text style={[styles.chipText, isChecked && styles.checkedText]}>{title}</Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  section: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 20, height: 20 },
  title: { fontSize: textSize(17), fontWeight: 'bold' },
  divider: {
    height: 1,
    backgroundColor: createDynamicValue(Colors.greyBorder, Colors.midGray),
  },
  label: { marginBottom: 8, fontSize: textSize(15), fontWeight: 'bold' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: '2.66%', rowGap: 8 },
  chip: {
    width: '23%',
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 2,
    borderWidth: 1,
    borderRadius: radius.field,
    borderColor: '#D9D9D9',
    backgroundColor: '#FFFFFF',
  },
  checked: chosen,
  mark: { width: 15, height: 15 },
  chipText: { flexShrink: 1, fontSize: textSize(13), color: Colors.textBlack },
  checkedText: chosenText,
});
