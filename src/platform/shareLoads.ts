/** Callers who want the same at the same time share one load and its outcome. */
export function shareLoads<Result>(): (key: string, load: () => Promise<Result>) => Promise<Result> {
  const running = new Map<string, Promise<Result>>()
  return (key, load) => {
    const known = running.get(key)
    if (known) return known
    const result = load().finally(() => running.delete(key))
    running.set(key, result)
    return result
  }
}
