import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

export interface PlainViewProps {
  style?: StyleProp<ViewStyle>;
  /** Not read out. */
  'aria-hidden'?: boolean;
  children?: ReactNode;
}

export interface PlainButtonProps extends PlainViewProps {
  label: string;
  onPress: () => void;
}

export interface PlainTextProps {
  /** With its colour: no theme is followed here. */
  style: StyleProp<TextStyle>;
  children: string;
}
