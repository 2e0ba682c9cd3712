import { storage } from '../platform/storage'

type AutoEnabledListener = (userId: string, enabled: boolean) => void

const STORAGE_PREFIX = 'cloud_backup_auto_enabled_v1_'
const listeners = new Set<AutoEnabledListener>()

/** Turns a user's automatic backup on or off on this phone. */
export async function writeCloudBackupAutoEnabled(userId: string, enabled: boolean): Promise<void> {
  await storage.setItem(`${STORAGE_PREFIX}${userId}`, enabled ? '1' : '0')
  for (const listener of listeners) listener(userId, enabled)
}

/** Hears every write, also one that changes nothing; gives the function that ends it. */
export function subscribeCloudBackupAutoEnabled(listener: AutoEnabledListener): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}
