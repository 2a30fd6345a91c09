import { Switch, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { font, TARGET } from '@/ui/look';
import { Text } from '@/ui/UiKit';

interface Props {
  isOn: boolean;
  onToggleOption: (isOn: boolean) => void;
}

/** Browsers take the colour of a switch that is on from a property of their own. */
const browserColors = { activeThumbColor: Colors.white };

/** Foot care for runners, beside a menu that treats the body for an hour or more. */
export function UniversityOptionItem({ isOn, onToggleOption }: Props) {
  const styles = useStyles(sheet);
  const label = t('completeBooking.uni_option');
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Switch
        accessibilityLabel={label}
        value={isOn}
        onValueChange={onToggleOption}
        trackColor={{ false: Colors.lightGrayC, true: Colors.persimmon }}
        thumbColor={Colors.white}
        {...browserColors}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { minHeight: TARGET, marginTop: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flex: 1, fontSize: font.small, lineHeight: textSize(20) },
});
