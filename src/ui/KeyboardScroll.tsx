import type { Ref } from 'react';
import {
  KeyboardAwareScrollView,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

import { scale } from '@/resources/metrics';

import type { KeyboardScrollProps } from './KeyboardScroll.web';

/** Scrolls so that the keyboard never covers the field being typed in. */
export function KeyboardScroll({ extraSpace = 0, ref, ...rest }: KeyboardScrollProps) {
  return (
    <KeyboardAwareScrollView
      {...rest}
      ref={ref as Ref<KeyboardAwareScrollViewRef>}
      bottomOffset={scale(24) + extraSpace}
    />
  );
}
