import type { ReactNode } from 'react';
import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';

import { popupColors, type PopupColors } from './colors';
import { POPUP_WIDTH } from './host';
import { Card, CardIcons, CardText, CardTitle, CloseMark } from './parts';

interface Props {
  error?: boolean;
  notice?: boolean;
  success?: boolean;
  title?: string;
  text?: string;
  textAlign?: TextStyle['textAlign'];
  /** Shows the mark that closes it. */
  onClose?: () => void;
  closeEvent?: string;
  width?: number;
  colors?: PopupColors;
  style?: StyleProp<ViewStyle>;
  /** What else stands on it, its buttons last. */
  children?: ReactNode;
}

/** The card of everything that is told or asked: mark, icon, title, text and what is to be done. */
export function NoticeCard({
  error,
  notice,
  success,
  title,
  text,
  textAlign,
  onClose,
  closeEvent,
  width = POPUP_WIDTH,
  colors: given,
  style,
  children,
}: Props) {
  const own = popupColors(useTheme());
  const colors = given ?? own;
  return (
    <Card colors={colors} width={width} style={[!onClose && styles.withoutMark, style]}>
      {onClose && <CloseMark colors={colors} onPress={onClose} eventName={closeEvent} />}
      <CardIcons colors={colors} {...{ error, notice, success }} />
      {!!title && <CardTitle colors={colors}>{title}</CardTitle>}
      {!!text && (
        <CardText colors={colors} style={!!textAlign && { textAlign }}>
          {text}
        </CardText>
      )}
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({ withoutMark: { paddingTop: 24 } });
