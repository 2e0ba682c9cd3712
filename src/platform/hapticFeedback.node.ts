/*
 * Records each requested haptic in `phone.haptics`, in order of the calls.
 */
import type { HapticKind } from './hapticFeedback'
import { phone } from './testPhone.node'

export type { HapticKind }

export async function playHaptic(kind: HapticKind): Promise<void> {
  phone.haptics.push(kind)
}
