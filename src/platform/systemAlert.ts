import { Alert, type AlertButton, type AlertOptions } from 'react-native'

/** The system's own alert dialog, for when the app can't draw one yet. */
export function showSystemAlert(
  title = '',
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
): void {
  Alert.alert(title, message, buttons, options)
}
