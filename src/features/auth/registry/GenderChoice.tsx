import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { GENDER_TYPE } from '@/resources/constants/booking';
import { Dimens } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { field } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  value: number | null;
  onChange: (value: number | null) => void;
}

const genders = [
  [GENDER_TYPE.MALE, 'Registry.male'],
  [GENDER_TYPE.FEMALE, 'Registry.female'],
] as const;

/** A second tap takes the choice back. */
export function GenderChoice({ value, onChange }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      {genders.map(([gender, label]) => {
        const isChosen = value === gender;
        return (
          <Touchable
            key={gender}
            accessibilityRole="radio"
            accessibilityState={{ checked: isChosen }}
            onPress={() => onChange(isChosen ? null : gender)}
            style={[styles.button, isChosen && styles.chosen]}
          >
            <Text style={isChosen && styles.chosenLabel}>{t(label)}</Text>
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', gap: 12 },
  button: {
    flex: 1,
    minHeight: Dimens.buttonHeight,
    alignItems: 'center',
    justifyContent: 'center',
    ...field,
  },
  chosen: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  chosenLabel: { color: Colors.white, fontWeight: 'bold' },
});
