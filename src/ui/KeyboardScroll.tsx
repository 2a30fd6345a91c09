import type { Ref } from 'react';
import {
  KeyboardAwareScrollView,
  KeyboardProvider,
  type KeyboardAwareScrollViewRef,
} from 'react-native-keyboard-controller';

import { scale } from '@/resources/metrics';

import type { KeyboardScrollProps } from './KeyboardScroll.web';

/** Scrolls so that the keyboard never covers the field being typed in. */
export function KeyboardScroll({ extraSpace = 0, ref, ...rest }: KeyboardScrollProps) {
  return (
    <KeyboardProvider>
      <KeyboardAwareScrollView
        {...rest}
        ref={ref as Ref<KeyboardAwareScrollViewRef>}
        bottomOffset={scale(24) + extraSpace}
      />
    </KeyboardProvider>
  );
}
