import { useStyles } from '@/data/store/hooks';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { Text } from './Text';
import { useAnnounced } from './useAnnounced';

/** What is wrong with a field, below it. */
export function FieldMessage({ children, isRight }: { children?: string; isRight?: boolean }) {
  const styles = useStyles(sheet);
  useAnnounced(children);
  if (!children) return null;
  return (
    <Text accessibilityRole="alert" style={[styles.message, isRight && styles.right]}>
      {children}
    </Text>
  );
}

const sheet = createDynamicStyle({
  message: {
    marginTop: 2,
    fontSize: textSize(12),
    lineHeight: textSize(18),
    // Pure red is hard to read on the dark page.
    color: createDynamicValue('red', '#FF7070'),
  },
  right: { textAlign: 'right' },
});
