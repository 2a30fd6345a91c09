import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { font, surface, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';

interface Props {
  title: string;
  isSelected?: boolean;
  setIsSelected: (value: boolean) => void;
}

/** A box with its title beside it; only the box takes taps. */
export function CheckBoxVer2({ title, isSelected = false, setIsSelected }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={title}
        accessibilityState={{ checked: isSelected }}
        onPress={() => setIsSelected(!isSelected)}
        style={styles.target}
      >
        <View style={styles.box}>{isSelected && <View style={styles.dot} />}</View>
      </Touchable>
      <Text style={styles.title}>{title}</Text>
    </View>
  );
}

const sheet = createDynamicStyle({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: -12 },
  target: { width: TARGET, height: TARGET, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: scale(20),
    height: scale(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: Colors.grey,
    backgroundColor: surface,
  },
  dot: {
    width: scale(10),
    height: scale(10),
    borderRadius: scale(5),
    backgroundColor: Colors.crimson,
  },
  title: { flex: 1, fontSize: font.body },
});
