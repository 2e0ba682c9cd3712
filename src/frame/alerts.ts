import { showSystemAlert } from '../platform/systemAlert'

export interface AlertButton {
  text?: string
  style?: 'default' | 'cancel' | 'destructive'
  /** Runs after the alert has closed. */
  onPress?: () => void
}

export interface AlertOptions {
  /** A touch beside the card closes the alert, and so does the back key when there is no cancel button. */
  cancelable?: boolean
  /** Runs when the alert is closed by the back key or a touch beside the card. */
  onDismiss?: () => void
}

export type AlertFunction = (
  title?: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
) => void

let raise: AlertFunction = showSystemAlert

/** Tells or asks the user something. Alerts show one at a time, in the order in which they were raised. */
export const showAlert: AlertFunction = (title, message, buttons, options) =>
  raise(title, message, buttons, options)

/** Lets another function show the alerts until the returned one is called. */
export function takeOverAlerts(show: AlertFunction): () => void {
  const before = raise
  raise = show
  return () => {
    raise = before
  }
}
