/** Makes a queue: each call begins when the one before it has ended, well or not. */
export function takeTurns(): <T>(call: () => Promise<T>) => Promise<T> {
  let last: Promise<unknown> = Promise.resolve()
  return call => {
    const result = last.then(call)
    last = result.catch(() => {})
    return result
  }
}
