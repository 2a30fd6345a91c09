import { Fragment } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { Text } from '@/ui/UiKit';

interface Props {
  /** In reading order; those with an action are links. */
  parts: readonly (string | { label: string; onPress: () => unknown })[];
  style?: StyleProp<TextStyle>;
}

/** A small note with links inside. */
export function LinkLine({ parts, style }: Props) {
  const styles = useStyles(sheet);
  return (
    <Text style={[styles.line, style]}>
      {parts.map((part, index) =>
        typeof part === 'string' ? (
          <Fragment key={index}>{part}</Fragment>
        ) : (
          <Text
            key={index}
            accessibilityRole="link"
            onPress={() => void part.onPress()}
            style={[styles.line, styles.link]}
          >
            {part.label}
          </Text>
        ),
      )}
    </Text>
  );
}

const sheet = createDynamicStyle({
  line: { fontSize: textSize(13), lineHeight: textSize(22) },
  link: {
    color: createDynamicValue(Colors.navyBlue, Colors.poloBlue),
    textDecorationLine: 'underline',
  },
});
