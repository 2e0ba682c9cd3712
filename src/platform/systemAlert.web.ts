import type { AlertButton } from 'react-native'

/** The browser's own dialogs know one button, or two of which one cancels. */
export function showSystemAlert(title = '', message = '', buttons: AlertButton[] = []): void {
  const text = [title, message].filter(Boolean).join('\n\n')
  const cancel = buttons.find(button => button.style === 'cancel')
  const answer = buttons.find(button => button !== cancel)
  if (!cancel) window.alert(text)
  const chosen = !cancel || window.confirm(text) ? answer : cancel
  chosen?.onPress?.()
}
