import { Alert } from 'react-native';

/** The system's own alert. It goes away by its button only. */
export function showSystemAlert(
  title: string,
  message: string,
  button = 'OK',
  onPress?: () => void,
): void {
  Alert.alert(title, message, [{ text: button, onPress }], { cancelable: false });
}
