/** Runs steps one at a time, in the order in which they were given. A failed step stops none behind it. */
export interface Turns {
  take<T>(step: () => Promise<T>): Promise<T>
  /** Waits for every step given so far. */
  settled(): Promise<void>
}

export function createTurns(): Turns {
  let last: Promise<void> = Promise.resolve()
  return {
    take(step) {
      const result = last.then(step)
      last = result.then(
        () => {},
        () => {},
      )
      return result
    },
    settled: () => last,
  }
}
