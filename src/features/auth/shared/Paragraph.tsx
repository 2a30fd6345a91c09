import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';

import { textSize } from '@/resources/metrics';
import { Text } from '@/ui/UiKit';

interface Props {
  children: string;
  /** Smaller, for what is good to know below a button. */
  isNote?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A text between the fields of a form. */
export const Paragraph = ({ children, isNote = false, style }: Props) => (
  <Text style={[styles.text, isNote && styles.note, style]}>{children}</Text>
);

const styles = StyleSheet.create({
  text: { fontSize: textSize(15), lineHeight: textSize(22), marginBottom: 16 },
  note: { fontSize: textSize(12), lineHeight: textSize(19), marginBottom: 8 },
});
