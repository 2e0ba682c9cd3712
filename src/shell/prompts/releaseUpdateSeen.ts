import { deviceInfo } from '../../platform/device'
import { storage } from '../../platform/storage'
import { RELEASE_219 } from '../../settings/releaseNotes'

export const RELEASE_UPDATE_SEEN_KEY = `release_update_seen_${RELEASE_219.version}`

/** Whether this version is the one whose news is told, and the user hasn't closed it yet. */
export async function shouldShowReleaseUpdate(): Promise<boolean> {
  const { appVersion } = deviceInfo()
  return appVersion === RELEASE_219.version && (await storage.getItem(RELEASE_UPDATE_SEEN_KEY)) !== '1'
}

export async function markReleaseUpdateSeen(): Promise<void> {
  await storage.setItem(RELEASE_UPDATE_SEEN_KEY, '1')
}
