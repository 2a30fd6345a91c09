import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Colors } from '@/resources/colors';
import { Dimens, scale, widthPercentageToDP } from '@/resources/metrics';

import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'children' | 'once' | 'style'> {
  label: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** Before the label. */
  icon?: IconName;
}

/** The step forward on a screen. A second tap right after the first does nothing. */
export function MainButton({ label, icon, style, labelStyle, ...rest }: Props) {
  return (
    <Touchable {...rest} once style={[styles.button, styles.main, style]}>
      {!!icon && <Icon name={icon} size={scale(18)} color={Colors.white} style={styles.icon} />}
      <Text style={[styles.label, styles.mainLabel, labelStyle]}>{label}</Text>
    </Touchable>
  );
}

/** The way beside it: back, later, another road. */
export function SecondaryButton({ label, icon, style, labelStyle, ...rest }: Props) {
  return (
    <Touchable
      spinColor={Colors.textBlack}
      {...rest}
      once
      style={[styles.button, styles.secondary, style]}
    >
      {!!icon && <Icon name={icon} size={scale(18)} color={Colors.textBlack} style={styles.icon} />}
      <Text style={[styles.label, labelStyle]}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: widthPercentageToDP(85),
    maxWidth: '100%',
    minHeight: Dimens.buttonHeight,
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: Dimens.buttonHeight / 2,
  },
  main: { backgroundColor: Colors.persimmon },
  secondary: { backgroundColor: Colors.lightGray },
  label: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: scale(16),
    fontWeight: 'bold',
    color: Colors.textBlack,
  },
  icon: { marginRight: 6 },
  mainLabel: { color: Colors.white },
});
