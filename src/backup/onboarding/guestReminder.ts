import { clock } from '../../platform/clock'
import { storage } from '../../platform/storage'

const STORAGE_KEY = 'cloud_backup_guest_remind_after_v1'
const WEEK_MS = 7 * 24 * 60 * 60_000

/** Somebody who isn't signed in wants no cloud backup now: this phone asks again in a week. */
export function deferGuestCloudBackupOnboarding(now = new Date(clock.now())): Promise<void> {
  return storage.setItem(STORAGE_KEY, new Date(now.getTime() + WEEK_MS).toISOString())
}

export async function readGuestCloudBackupRemindAfter(): Promise<Date | null> {
  const time = new Date((await storage.getItem(STORAGE_KEY)) ?? '')
  return Number.isNaN(time.getTime()) ? null : time
}
