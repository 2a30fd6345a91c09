declare module 'react-native-web' {
  import type { ReactElement } from 'react';

  /** A browser's own element that takes the styles and roles of React Native. */
  export function unstable_createElement(element: string, props: object): ReactElement;
}
