import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { heightPercentageToDP, widthPercentageToDP } from '@/resources/metrics';

const corners = [
  { top: 0, left: 0, borderTopWidth: 5, borderLeftWidth: 5, borderTopLeftRadius: 10 },
  { top: 0, right: 0, borderTopWidth: 5, borderRightWidth: 5, borderTopRightRadius: 10 },
  { bottom: 0, left: 0, borderBottomWidth: 5, borderLeftWidth: 5, borderBottomLeftRadius: 10 },
  { bottom: 0, right: 0, borderBottomWidth: 5, borderRightWidth: 5, borderBottomRightRadius: 10 },
] as const;

/** Shows where to hold a code, in the middle of the camera's picture. */
export function ScanFrame() {
  return (
    <View style={styles.layer}>
      <View style={styles.frame}>
        {corners.map((corner, index) => (
          <View key={index} style={[styles.corner, corner]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  frame: { width: widthPercentageToDP(60), height: heightPercentageToDP(30) },
  corner: { position: 'absolute', width: 30, height: 30, borderColor: Colors.imperialRed },
});
