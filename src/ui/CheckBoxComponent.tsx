import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

/** Only the mark; it stands in a pressable row of the caller's. */
export function CheckBoxComponent({ isSelected = false }: { isSelected?: boolean }) {
  const styles = useStyles(sheet);
  return <View style={styles.ring}>{isSelected && <View style={styles.dot} />}</View>;
}

const sheet = createDynamicStyle({
  ring: {
    width: scale(20),
    height: scale(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: scale(10),
    borderColor: createDynamicValue(Colors.black, Colors.white),
    pointerEvents: 'none',
  },
  dot: {
    width: scale(8),
    height: scale(8),
    borderRadius: scale(4),
    backgroundColor: createDynamicValue(Colors.black, Colors.whiteSmoke),
  },
});
