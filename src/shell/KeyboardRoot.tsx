/** Tells all forms where the keyboard is. */
export { KeyboardProvider as KeyboardRoot } from 'react-native-keyboard-controller';
