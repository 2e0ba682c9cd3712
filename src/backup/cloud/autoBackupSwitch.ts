import { addListener } from '../../domain/listeners'
import { storage } from '../../platform/storage'

type AutoEnabledListener = (userId: string, enabled: boolean) => void

const storageKey = (userId: string) => `cloud_backup_auto_enabled_v1_${userId}`
const listeners = new Set<AutoEnabledListener>()

/** Whether this phone backs up a user's data by itself. */
export async function readCloudBackupAutoEnabled(userId: string): Promise<boolean> {
  return (await storage.getItem(storageKey(userId))) === '1'
}

export async function writeCloudBackupAutoEnabled(userId: string, enabled: boolean): Promise<void> {
  await storage.setItem(storageKey(userId), enabled ? '1' : '0')
  for (const listener of listeners) listener(userId, enabled)
}

/** Hears every write, also one that changes nothing; gives the function that ends it. */
export function subscribeCloudBackupAutoEnabled(listener: AutoEnabledListener): () => void {
  return addListener(listeners, listener)
}
