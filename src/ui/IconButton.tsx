import { StyleSheet } from 'react-native';

import { PRESSED_ICON, TARGET } from './look';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends TouchableProps {
  accessibilityLabel: string;
}

/** A sign to press. Its box is large enough for a finger, however small the sign. */
export const IconButton = ({ style, ...rest }: Props) => (
  <Touchable activeOpacity={PRESSED_ICON} {...rest} style={[styles.box, style]} />
);

const styles = StyleSheet.create({
  box: { minWidth: TARGET, minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
});
