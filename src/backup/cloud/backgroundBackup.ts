import { fetchCurrentUser } from '../../backend/accountApi'
import { readAuthSession, readCachedAuthSessionUser } from '../../backend/sessionStore'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { languageChoice } from '../../frame/languageChoice'
import { themeChoice } from '../../frame/theme/themePreferences'
import { defineBackgroundTask, registerBackgroundTask } from '../../platform/backgroundTasks'
import { readCloudBackupAutoEnabled } from './autoBackupSwitch'
import { performCloudBackupIfNeeded } from './performBackup'

export const CLOUD_BACKUP_BACKGROUND_TASK = 'quorvelkit-cloud-backup-v1'
const MINIMUM_MINUTES = 15

defineBackgroundTask(CLOUD_BACKUP_BACKGROUND_TASK, backUpInBackground)

/** Has the system back up while the app is closed. Whether there is anything to do is found out each time. */
export async function ensureCloudBackupBackgroundTaskRegistered(): Promise<void> {
  await registerBackgroundTask(CLOUD_BACKUP_BACKGROUND_TASK, MINIMUM_MINUTES)
}

/** Fails when a backup was due and didn't succeed; the system tries again later. */
async function backUpInBackground(): Promise<void> {
  const session = await readAuthSession()
  if (!session) return
  const cachedUser = readCachedAuthSessionUser(session)
  // The network is only asked on behalf of those who want backups.
  if (cachedUser && !(await readCloudBackupAutoEnabled(cachedUser.id))) return
  const { id: userId } = await fetchCurrentUser()
  if (!(await readCloudBackupAutoEnabled(userId))) return
  const [deviceId, language, theme] = await Promise.all([
    ensureSupportIdentity(),
    languageChoice.read(),
    themeChoice.read(),
  ])
  await performCloudBackupIfNeeded({ userId, deviceId, language, theme })
}
