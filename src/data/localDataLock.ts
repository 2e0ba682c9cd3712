import { takeTurns } from '../platform/takeTurns'

/**
 * Runs work on the user's data one at a time, in the order of the calls. Whoever holds the lock must not
 * call anything that takes it: that would wait for itself.
 */
export const withLocalDataConsistencyLock = takeTurns()
