import { storage } from '../platform/storage'

export interface StoredSwitch {
  /** The value in memory, for code that can't wait. */
  isOn(): boolean
  /** Loads the stored value; never fails. */
  read(): Promise<boolean>
  /** Takes effect at once for every listener, then is stored; fails when storing fails. */
  write(on: boolean): Promise<boolean>
  subscribe(listener: (on: boolean) => void): () => void
}

/** An on/off preference that lives in key-value storage and can be read at any moment. */
export function createStoredSwitch(
  key: string,
  defaultOn: boolean,
  options: { undoFailedWrite?: boolean } = {},
): StoredSwitch {
  let current = defaultOn
  let stored = defaultOn
  let writes = 0
  const listeners = new Set<(on: boolean) => void>()

  function set(on: boolean) {
    current = on
    for (const listener of listeners) listener(on)
  }

  return {
    isOn: () => current,

    async read() {
      const writesBefore = writes
      try {
        const text = await storage.getItem(key)
        // The user's choice made meanwhile is newer than what was read.
        if (writes === writesBefore) {
          stored = text === '1' || text === 'true' || (defaultOn && text !== '0' && text !== 'false')
          if (stored !== current) set(stored)
        }
      } catch {
        // Unreadable: what is in memory stands.
      }
      return current
    },

    async write(on) {
      const thisWrite = ++writes
      set(on)
      try {
        await storage.setItem(key, on ? '1' : '0')
        stored = on
      } catch (error) {
        if (options.undoFailedWrite && writes === thisWrite) set(stored)
        throw error
      }
      return on
    },

    subscribe(listener) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
  }
}
