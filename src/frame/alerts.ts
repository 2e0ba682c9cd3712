import { showSystemAlert } from '../platform/systemAlert'

export interface AlertButton {
  /** "OK" in the user's language when left out. */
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

export interface AlertRequest {
  title: string
  message?: string
  buttons: (AlertButton & { text: string })[]
  options?: AlertOptions
}

type AlertStage = (request: AlertRequest) => void

let stage: AlertStage = ({ title, message, buttons, options }) =>
  showSystemAlert(title, message, buttons, options)
let plainAnswer = '确定'

/**
 * Tells or asks the user something. Alerts show one at a time, in the order in which they were raised; one
 * without buttons gets a single button that closes it.
 */
export function showAlert(
  title = '',
  message?: string,
  buttons: AlertButton[] = [],
  options?: AlertOptions,
): void {
  const answers = buttons.length > 0 ? buttons : [{}]
  stage({
    title,
    message,
    buttons: answers.map(button => ({ ...button, text: button.text ?? plainAnswer })),
    options,
  })
}

/** Lets another function show the alerts until the returned one is called. */
export function takeOverAlerts(show: AlertStage): () => void {
  const before = stage
  stage = show
  return () => {
    stage = before
  }
}

/** The text of buttons that bring none. Alerts are drawn outside of where the language is known. */
export function setPlainAnswer(text: string): void {
  plainAnswer = text
}
