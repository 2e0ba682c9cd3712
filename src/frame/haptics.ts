/*
 * Plays touch feedback unless the user's stored choice turns it off. The choice is looked up at
 * each call, so a change takes effect from the next one.
 */
import { createStoredChoice, onOff, useStoredChoice } from '../data/storedChoice'
import { type HapticKind, playHaptic } from '../platform/hapticFeedback'

const preference = createStoredChoice('app_haptics_enabled', true, onOff)

export const readHapticsEnabled = preference.read
export const writeHapticsEnabled = preference.write
export const useHapticsEnabled = () => useStoredChoice(preference)

function play(kind: HapticKind) {
  if (!preference.current()) return
  // Nobody waits for a tick, and a phone without a motor is no error.
  try {
    // This catch takes a promise that rejects later, the try around it a call that throws at once.
    playHaptic(kind).catch(() => {})
  } catch {}
}

export const haptics = {
  selection: () => play('selection'),
  light: () => play('light'),
  medium: () => play('medium'),
  heavy: () => play('heavy'),
  success: () => play('success'),
  warning: () => play('warning'),
  error: () => play('error'),
}
