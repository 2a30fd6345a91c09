import { StyleSheet, type ViewStyle } from 'react-native';
import { unstable_createElement as createElement } from 'react-native-web';

import type { PlainButtonProps, PlainTextProps, PlainViewProps } from './plainProps';

export const PlainView = ({ style, ...rest }: PlainViewProps) =>
  createElement('div', { style: [styles.view, style], ...rest });

export const PlainButton = ({ label, onPress, style, children }: PlainButtonProps) =>
  createElement('button', {
    'aria-label': label,
    onClick: onPress,
    style: [styles.view, styles.button, style],
    children,
  });

export const PlainText = ({ style, children }: PlainTextProps) =>
  createElement('div', { style: [styles.text, style], children });

const styles = StyleSheet.create({
  view: {
    display: 'flex',
    flexDirection: 'column',
    flexShrink: 0,
    minWidth: 0,
    boxSizing: 'border-box',
    margin: 0,
    padding: 0,
    borderWidth: 0,
    borderStyle: 'solid',
  },
  button: { cursor: 'pointer', touchAction: 'manipulation' } as unknown as ViewStyle,
  text: { fontFamily: 'System', whiteSpace: 'pre' } as object,
});
