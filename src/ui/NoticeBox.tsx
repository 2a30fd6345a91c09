import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { accentText, font, radius } from './look';
import { Text } from './Text';

interface Props {
  title?: string;
  style?: StyleProp<ViewStyle>;
  /** A text, or components of the caller's own. */
  children?: ReactNode;
}

/** Something to know before going on. */
export function NoticeBox({ title, style, children }: Props) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.box, style]}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      {typeof children === 'string' ? <Text style={styles.text}>{children}</Text> : children}
    </View>
  );
}

const sheet = createDynamicStyle({
  box: {
    borderWidth: 1,
    borderColor: Colors.persimmon,
    borderRadius: radius.field,
    padding: 16,
    gap: 6,
  },
  title: { fontSize: font.body, fontWeight: 'bold', color: accentText },
  text: { fontSize: textSize(15), lineHeight: textSize(22) },
});
