import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { isTrue } from '@/data/util/compare';
import { Colors } from '@/resources/colors';
import { scale, textSize } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';

import { Icon, type IconName } from './Icon';
import { disabled, field, fieldText, font, radius, TARGET } from './look';
import { Text } from './Text';
import { Touchable, type TouchableProps } from './Touchable';

interface Props extends Omit<TouchableProps, 'children' | 'once' | 'style'> {
  label: string;
  /** Smaller, behind the label. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** Before the label. */
  icon?: IconName;
}

/** The step forward on a screen, as wide as its parent. */
export const MainButton = (props: Props) => <Button {...props} kind="main" />;

/** The way beside it: back, later, another way. */
export const SecondaryButton = (props: Props) => <Button {...props} kind="secondary" />;

/** A second tap right after the first does nothing. */
function Button({
  kind,
  label,
  hint,
  icon,
  style,
  labelStyle,
  ...rest
}: Props & { kind: 'main' | 'secondary' }) {
  const styles = useStyles(sheet);
  const isOff = isTrue(rest.disable);
  const text = StyleSheet.flatten([
    styles.label,
    kind === 'main' && styles.mainLabel,
    labelStyle,
    isOff && styles.offLabel,
  ]);
  return (
    <Touchable
      spinColor={String(text.color)}
      {...rest}
      once
      style={[styles.button, styles[kind], style, isOff && styles.off]}
    >
      {!!icon && (
        <Icon name={icon} size={scale(18)} color={String(text.color)} style={styles.icon} />
      )}
      <Text style={text}>
        {label}
        {!!hint && <Text style={[text, styles.hint]}>{hint}</Text>}
      </Text>
    </Touchable>
  );
}

const sheet = createDynamicStyle({
  button: {
    minHeight: TARGET,
    flexDirection: 'row',
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
  main: { borderColor: Colors.persimmon, backgroundColor: Colors.persimmon },
  secondary: { borderColor: field.borderColor, backgroundColor: field.backgroundColor },
  off: { opacity: 1, borderColor: disabled.ground, backgroundColor: disabled.ground },
  icon: { marginRight: 6 },
  label: {
    flexShrink: 1,
    textAlign: 'center',
    fontSize: textSize(17),
    fontWeight: 'bold',
    color: fieldText,
  },
  hint: { fontSize: font.note },
  mainLabel: { color: Colors.white },
  offLabel: { color: disabled.text },
});
