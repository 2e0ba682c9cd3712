import kvStore from 'expo-sqlite/kv-store'

// One chain for all calls: what is asked for first takes effect first.
let last: Promise<unknown> = Promise.resolve()

function inTurn<T>(call: () => Promise<T>): Promise<T> {
  const result = last.then(call)
  last = result.catch(() => {})
  return result
}

/** Key-value storage for small preferences. Calls take effect in the order in which they were made. */
export const storage = {
  getItem: (key: string): Promise<string | null> => inTurn(() => kvStore.getItem(key)),
  setItem: (key: string, value: string): Promise<void> => inTurn(() => kvStore.setItem(key, value)),
  removeItem: (key: string): Promise<void> => inTurn(() => kvStore.removeItem(key)),
  removeItems: (keys: string[]): Promise<void> => inTurn(() => kvStore.multiRemove(keys)),
  getAllKeys: (): Promise<string[]> => inTurn(() => kvStore.getAllKeys()),
}
