import type { ViewProps } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';

/** Its lower end rests on the keyboard while that is shown, as the input of a chat does. */
export const KeyboardRoom = (props: ViewProps) => (
  <KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
