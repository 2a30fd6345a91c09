import type { View } from 'react-native';

/** On the phone nothing but the popup can be reached anyway. */
export const takeFocus = (_popup: View | null) => () => undefined;
