import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';

import { Text } from './Text';

interface Props {
  title?: string;
  style?: StyleProp<ViewStyle>;
  /** A text, or components of the caller's own. */
  children?: ReactNode;
}

/** Something to know before going on. */
export function NoticeBox({ title, style, children }: Props) {
  return (
    <View style={[styles.box, style]}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      {typeof children === 'string' ? <Text style={styles.text}>{children}</Text> : children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: Colors.persimmon, borderRadius: 8, padding: 16, gap: 6 },
  title: { fontSize: textSize(15), fontWeight: 'bold', color: Colors.persimmon },
  text: { fontSize: textSize(14), lineHeight: textSize(22) },
});
