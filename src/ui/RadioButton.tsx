import type { ReactNode } from 'react';
import { View, type StyleProp, type TextStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { page } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';

const rings = {
  small: { ring: 15, radius: 10, dot: 10 },
  medium: { ring: 20, radius: 10, dot: 15 },
  large: { ring: 25, radius: 15, dot: 20 },
};

interface Props {
  /** The label. */
  children?: ReactNode;
  onPress: () => unknown;
  selected?: boolean;
  /** True means that the choice is there to be taken; false leaves the row grey and inert. */
  disable: boolean;
  size?: 'small' | 'large';
  /** Shows the two lines under the label. */
  unHiddenInfor?: boolean;
  showNumberCard?: string | null;
  showTextInfor?: string | null;
  stylesTxt?: StyleProp<TextStyle>;
}

/** One row of a single choice; the list's owner keeps what is selected. */
export function RadioButton({
  children,
  onPress,
  selected = false,
  disable,
  size,
  unHiddenInfor = false,
  showNumberCard,
  showTextInfor,
  stylesTxt,
}: Props) {
  const styles = useStyles(sheet);
  const { ring, radius, dot } = rings[size ?? 'medium'];

  if (!disable) {
    return (
      <View style={styles.row}>
        <View style={styles.noRing} />
        <Text style={[styles.label, styles.inert]}>{children}</Text>
      </View>
    );
  }
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityState={{ checked: selected }}
      onPress={onPress}
      style={[styles.row, unHiddenInfor && styles.withLines]}
    >
      <View style={[styles.ring, { width: ring, height: ring, borderRadius: radius }]}>
        {selected && <View style={[styles.dot, { width: dot, height: dot }]} />}
      </View>
      <View style={styles.texts}>
        <Text style={[styles.label, stylesTxt]}>{children}</Text>
        {unHiddenInfor && !!showNumberCard && <Text style={styles.line}>{showNumberCard}</Text>}
        {unHiddenInfor && !!showTextInfor && (
          <Text style={[styles.line, styles.grey]}>{showTextInfor}</Text>
        )}
      </View>
    </Touchable>
  );
}

const blackOrWhite = createDynamicValue(Colors.black, Colors.white);

const sheet = createDynamicStyle({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingLeft: scale(10) },
  withLines: { alignItems: 'baseline', marginBottom: 5 },
  noRing: { width: 20, height: 20 },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: blackOrWhite,
  },
  // The border parts the dot from its ring.
  dot: {
    borderWidth: scale(1),
    borderColor: page,
    borderRadius: scale(10),
    backgroundColor: blackOrWhite,
  },
  texts: { flexShrink: 1 },
  label: { marginLeft: 10, fontSize: textSize(18), fontWeight: 'bold', color: blackOrWhite },
  inert: { color: Colors.grey },
  line: { marginLeft: 10, fontSize: textSize(17), fontWeight: 'bold', color: blackOrWhite },
  grey: { color: Colors.grey },
});
