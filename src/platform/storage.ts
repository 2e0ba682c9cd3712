import kvStore from 'expo-sqlite/kv-store'
import { libraryAccess } from './libraryAccess'
import { takeTurns } from './takeTurns'

const inTurn = takeTurns()

async function call<T>(answer: () => Promise<T>): Promise<T> {
  await libraryAccess()
  return inTurn(answer)
}

/** Key-value storage for small preferences. Calls take effect in the order in which they were made. */
export const storage = {
  getItem: (key: string): Promise<string | null> => call(() => kvStore.getItem(key)),
  setItem: (key: string, value: string): Promise<void> => call(() => kvStore.setItem(key, value)),
  removeItem: (key: string): Promise<void> => call(() => kvStore.removeItem(key)),
  removeItems: (keys: string[]): Promise<void> => call(() => kvStore.multiRemove(keys)),
  getAllKeys: (): Promise<string[]> => call(() => kvStore.getAllKeys()),
}
