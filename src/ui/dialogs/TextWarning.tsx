import { StyleSheet, View } from 'react-native';

import { Colors } from '@/resources/colors';
import { heightPercentageToDP, scale, textSize } from '@/resources/metrics';

import { Text } from '../Text';

/** A warning under an input. */
export function TextWarning({ title }: { title?: string }) {
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{title}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: heightPercentageToDP(2) },
  text: {
    marginTop: scale(15),
    textAlign: 'right',
    fontSize: textSize(13),
    color: Colors.persimmon,
  },
});
