/*
 * Maps each kind of feedback to one of three expo-haptics calls: selection, impact or
 * notification.
 */
import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics'

export type HapticKind = 'selection' | 'light' | 'medium' | 'heavy' | 'success' | 'warning' | 'error'

const impacts = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
}
const notices = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
}

export function playHaptic(kind: HapticKind): Promise<void> {
  if (kind === 'selection') return selectionAsync()
  if (kind === 'light' || kind === 'medium' || kind === 'heavy') return impactAsync(impacts[kind])
  // The checks above leave only the keys of `notices`; a new kind needs an entry there or a branch
  // of its own.
  return notificationAsync(notices[kind])
}
