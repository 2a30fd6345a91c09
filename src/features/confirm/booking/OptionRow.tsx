import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { useStyles, useTheme } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, selectValueWithTheme } from '@/resources/styles';
import { quietText } from '@/ui/look';
import { SwitchRow, Text } from '@/ui/UiKit';

const icons = {
  diamond: 'M7 4.5h10l4 5-9 10.5L3 9.5zM3 9.5h18M9 9.5l3 10 3-10',
  bed: 'M3 19V6M3 15.5h18V19M21 15.5v-3a3 3 0 0 0-3-3h-7.5v6M7 12.5a1.6 1.6 0 1 0 0-3.2 1.6 1.6 0 0 0 0 3.2z',
};

interface Props {
  icon: keyof typeof icons;
  label: string;
  isOn: boolean;
  isDisabled: boolean;
  /** Why it can't be chosen. */
  note?: string;
  isCovered: boolean;
  onChange: () => void;
}

/** Something that can be added to a treatment, with its switch. */
export function OptionRow({ icon, label, isOn, isDisabled, note, isCovered, onChange }: Props) {
  const styles = useStyles(sheet);
  // What is chosen can always be given up.
  const isLocked = isDisabled && !isOn;
  const stroke = selectValueWithTheme(useTheme(), Colors.gray44, Colors.txtSilver);
  return (
    <View style={[styles.row, isCovered && styles.covered]}>
      <SwitchRow
        label={label}
        icon={
          <Svg width={22} height={22} viewBox="0 0 24 24" fill="none">
            <Path
              d={icons[icon]}
              stroke={stroke}
              strokeWidth={1.7}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          </Svg>
        }
        value={isOn}
        disabled={isLocked || isCovered}
        onChange={onChange}
        style={isLocked && styles.faint}
      />
      {!!note && <Text style={styles.note}>{note}</Text>}
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { paddingVertical: 4 },
  covered: { opacity: 0.7 },
  faint: { opacity: 0.5 },
  note: { marginLeft: 32, marginBottom: 6, fontSize: textSize(12), color: quietText },
});
