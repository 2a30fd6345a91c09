import type { StyleProp, TextStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { quietText } from './look';
import { Text } from './Text';

interface Props {
  children: string;
  /** Smaller, on the same line. */
  hint?: string;
  style?: StyleProp<TextStyle>;
}

/** The name of a form field that has no title of its own. */
export function FieldLabel({ children, hint, style }: Props) {
  const styles = useStyles(sheet);
  return (
    <Text style={[styles.label, style]}>
      {children}
      {!!hint && <Text style={styles.hint}>{`\u3000${hint}`}</Text>}
    </Text>
  );
}

const sheet = createDynamicStyle({
  label: {
    fontSize: textSize(15),
    lineHeight: textSize(20),
    fontWeight: 'bold',
    marginBottom: scale(7),
  },
  hint: { fontSize: textSize(12), color: quietText },
});
