import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { radius } from '@/ui/look';
import { Text } from '@/ui/UiKit';

/** The number of a card, on the map. */
export function MarkerItem({ index }: { index: number }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.marker}>
      <View style={styles.label}>
        <Text style={styles.labelText}>{index + 1}</Text>
      </View>
      <View style={styles.tip} />
    </View>
  );
}

const sheet = createDynamicStyle({
  marker: { width: 45, height: 47, alignItems: 'center', justifyContent: 'flex-end' },
  label: {
    minWidth: 28,
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: radius.pill,
    backgroundColor: '#CB281B',
  },
  labelText: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.white },
  tip: {
    width: 0,
    height: 0,
    marginTop: -2,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopWidth: 8,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
    borderTopColor: '#CB281B',
  },
});
