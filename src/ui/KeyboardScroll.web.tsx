import type { Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';

export interface KeyboardScrollProps extends ScrollViewProps {
  /** More room between the focused field and the keyboard. */
  extraSpace?: number;
  ref?: Ref<ScrollView>;
}

/** A browser brings the focused field into view by itself. */
export const KeyboardScroll = ({ extraSpace, ...rest }: KeyboardScrollProps) => (
  <ScrollView {...rest} />
);
