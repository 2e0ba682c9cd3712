export interface Clock {
  /** Milliseconds since 1970. */
  now(): number
  /** Calls once when so many milliseconds have passed; gives the function that calls it off. */
  after(ms: number, call: () => void): () => void
  /** Is aborted when so many milliseconds have passed. */
  limit(ms: number): AbortSignal
}

/** The time for what waits or expires; tests can hold it and move it on. */
export const clock: Clock = {
  now: () => Date.now(),
  after(ms, call) {
    const timer = setTimeout(call, ms)
    return () => clearTimeout(timer)
  },
  limit: ms => AbortSignal.timeout(ms),
}
