/*
 * Keeps key-value storage in the test phone's map. Each call reaches the map through `phone`,
 * because `takeNewPhone` replaces it: a reference kept here would still hold the old values.
 */
import { phone } from './testPhone.node'

export const storage = {
  getItem: async (key: string): Promise<string | null> => phone.values.get(key) ?? null,
  setItem: async (key: string, value: string): Promise<void> => {
    phone.values.set(key, value)
  },
  removeItem: async (key: string): Promise<void> => {
    phone.values.delete(key)
  },
  removeItems: async (keys: string[]): Promise<void> => {
    for (const key of keys) phone.values.delete(key)
  },
  getAllKeys: async (): Promise<string[]> => [...phone.values.keys()],
}
