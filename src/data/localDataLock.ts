// The turn of the latest caller: over once its work has ended, well or badly.
let lastTurn: Promise<unknown> = Promise.resolve()

/**
 * Runs work on the user's data one at a time, in the order of the calls. Whoever holds the lock must not
 * call anything that takes it: that would wait for itself.
 */
export function withLocalDataConsistencyLock<Result>(work: () => Promise<Result>): Promise<Result> {
  const turn = lastTurn.then(work)
  lastTurn = turn.catch(() => {})
  return turn
}
