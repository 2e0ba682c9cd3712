import type { PreparedImage } from './page/messages'

export interface RecipeBookImageWindow {
  /** The pictures that the page needs now, the most urgent first. */
  request(keys: string[]): void
  /** Nothing is delivered any more. */
  dispose(): void
}

/**
 * Prepares the pictures that a page needs, one at a time, however fast it is leafed through. What is no longer needed
 * is forgotten.
 */
export function createRecipeBookImageWindow(
  prepare: (key: string) => Promise<string | null>,
  deliver: (images: PreparedImage[]) => void,
): RecipeBookImageWindow {
  let wanted = new Set<string>()
  const results = new Map<string, string | null>()
  let isPreparing = false
  let isDisposed = false

  async function prepareWanted() {
    if (isPreparing) return
    isPreparing = true
    while (true) {
      const key = [...wanted].find(key => !results.has(key))
      if (key === undefined) break
      const uri = await prepare(key).catch(() => null)
      if (!wanted.has(key)) continue
      results.set(key, uri)
      deliver([{ key, uri }])
    }
    isPreparing = false
  }

  return {
    request(keys) {
      if (isDisposed) return
      wanted = new Set(keys)
      for (const key of results.keys()) if (!wanted.has(key)) results.delete(key)
      if (results.size > 0) deliver([...results].map(([key, uri]) => ({ key, uri })))
      void prepareWanted()
    },
    dispose() {
      isDisposed = true
      wanted.clear()
      results.clear()
    },
  }
}
