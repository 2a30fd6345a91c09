import { Pressable, Text, View } from 'react-native';

import type { PlainButtonProps, PlainTextProps, PlainViewProps } from './plainProps';

/*
 * For grids of hundreds of cells that change at once. In a browser each of React Native's own views
 * watches gestures and its size, which there takes longer than all the rest.
 */

export const PlainView = (props: PlainViewProps) => <View {...props} />;

export const PlainButton = ({ label, ...rest }: PlainButtonProps) => (
  <Pressable role="button" accessibilityLabel={label} {...rest} />
);

export const PlainText = (props: PlainTextProps) => <Text allowFontScaling={false} {...props} />;
