import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native';

import { scale } from '@/resources/metrics';
import { font } from '@/ui/look';
import { MainButton, Text } from '@/ui/UiKit';

interface Props {
  icon: ImageSourcePropType;
  title: string;
  text: string;
  button: string;
  onPress: () => unknown;
}

/** What is missing, and the way to it. */
export const Guidance = ({ icon, title, text, button, onPress }: Props) => (
  <View style={styles.box}>
    <Image source={icon} style={styles.icon} />
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    <MainButton label={button} onPress={onPress} />
  </View>
);

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 20, padding: 24, paddingTop: 48 },
  icon: { width: scale(72), height: scale(72), resizeMode: 'contain' },
  title: { textAlign: 'center', fontSize: font.heading, fontWeight: 'bold' },
  text: { textAlign: 'center', fontSize: font.small, lineHeight: Math.round(font.small * 1.7) },
});
