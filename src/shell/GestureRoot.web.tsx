/** Gestures need no common root in a browser, so their package waits for a screen that uses it. */
export { View as GestureRoot } from 'react-native';
