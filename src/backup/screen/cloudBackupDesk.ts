import { AccountApiHttpError } from '../../backend/accountApi'
import {
  type CloudBackupDeviceStatus,
  type CloudBackupItem,
  updateCloudBackupOnboarding,
} from '../../backend/cloudBackupApi'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { getCloudBackupLocalRevision } from '../../data/database'
import { createLiveState } from '../../domain/liveState'
import { showAlert } from '../../frame/alerts'
import { currentTexts, tellInCurrentLanguage as tell } from '../../frame/currentTexts'
import { languageChoice } from '../../frame/languageChoice'
import { failureText, storingFailure } from '../../frame/texts/failureText'
import { themeChoice } from '../../frame/theme/themePreferences'
import {
  readCloudBackupAutoEnabled,
  subscribeCloudBackupAutoEnabled,
  writeCloudBackupAutoEnabled,
} from '../cloud/autoBackupSwitch'
import { publishCloudBackupFailure } from '../cloud/backupFailure'
import { readCloudBackupLastOutcome } from '../cloud/backupRecords'
import {
  type CloudBackupOutcome,
  type CloudBackupProgressEvent,
  subscribeCloudBackupProgress,
} from '../cloud/cloudBackupProgress'
import { listCloudBackups, subscribeCloudBackupCompleted } from '../cloud/completedBackups'
import {
  activateCloudBackupDevice,
  isCloudBackupDeviceConflict,
  readCloudBackupDeviceStatus,
  subscribeCloudBackupDeviceStatus,
} from '../cloud/deviceRole'
import { performCloudBackupIfNeeded } from '../cloud/performBackup'
import { restoreCloudBackup } from '../restore/restoreCloudBackup'
import {
  type CloudBackupRestoreMarker,
  isCloudBackupAlreadyRestored,
  readCloudBackupRestoreMarker,
} from '../restore/restoreMarker'
import { restoreUnderWay } from '../restore/restoreUnderWay'
import { acknowledgeCloudBackupWifiNotice, shouldShowCloudBackupWifiNotice } from '../wifiNotice'
import { outcomeOf } from './transferProgress'

export interface CloudBackupDeskState {
  /** As the back end lists them, the newest first. */
  backups: CloudBackupItem[]
  autoEnabled: boolean
  deviceStatus: CloudBackupDeviceStatus | null
  isLoading: boolean
  /** The list of backups may be old or missing. */
  couldNotLoad: boolean
  /** Automatic backup is being switched on. */
  isCheckingDevice: boolean
  /** A failed backup goes on at the user's wish. */
  isContinuing: boolean
  /** The advice to use Wi-Fi waits for an answer. */
  wifiNotice: WifiNotice | null
  restoreMarker: CloudBackupRestoreMarker | null
  /** Null as long as it isn't known. */
  localRevision: number | null
  progress: CloudBackupProgressEvent | null
  /** Of the last backup. */
  outcome: CloudBackupOutcome | null
}

interface WifiNotice {
  mode: 'backup' | 'restore'
  /** How much a restore downloads. */
  sizeLabel?: string
}

interface Surroundings {
  userId: string
  /** Loads every list of the user's data anew. */
  refreshAll: () => Promise<void>
  refreshUser: () => Promise<unknown>
}

export type CloudBackupDesk = ReturnType<typeof createCloudBackupDesk>

const SOMETHING_CHANGED = ['CLOUD_BACKUP_VERSION_CONFLICT', 'CLOUD_BACKUP_RESTORE_BEFORE_TAKEOVER']

/** One user's cloud backup, as they see and steer it on this phone. */
export function createCloudBackupDesk({ userId, refreshAll, refreshUser }: Surroundings) {
  const { read, subscribe, change } = createLiveState<CloudBackupDeskState>({
    backups: [],
    autoEnabled: false,
    deviceStatus: null,
    isLoading: true,
    couldNotLoad: false,
    isCheckingDevice: false,
    isContinuing: false,
    wifiNotice: null,
    restoreMarker: null,
    localRevision: null,
    progress: null,
    outcome: null,
  })
  /** Somebody looks at it. */
  let isFollowed = false
  let listRequests = 0
  let answerNotice = (_goOn: boolean) => {}

  /** Of several lists only the one shows that was asked for last: the others lack the latest backup. */
  function newestListWins(): () => boolean {
    const request = ++listRequests
    return () => request === listRequests
  }

  async function load(): Promise<void> {
    change({ isLoading: true })
    const autoEnabled = await readCloudBackupAutoEnabled(userId).catch(() => false)
    change({ autoEnabled, outcome: await readCloudBackupLastOutcome(userId) })
    await readRestored()
    const isLatest = newestListWins()
    try {
      const deviceId = await ensureSupportIdentity()
      const [backups, deviceStatus] = await Promise.all([
        listCloudBackups(),
        readCloudBackupDeviceStatus(userId, deviceId),
      ])
      change({ deviceStatus, couldNotLoad: false, ...(isLatest() && { backups }) })
      if (deviceStatus.role === 'secondary' && autoEnabled) await writeCloudBackupAutoEnabled(userId, false)
    } catch (error) {
      change({ couldNotLoad: true })
      if (isFollowed) tellLoadFailure(error)
    }
    change({ isLoading: false })
  }

  /** What tells whether the data on this phone still is a restored backup. */
  async function readRestored(): Promise<void> {
    const [localRevision, restoreMarker] = await Promise.all([
      getCloudBackupLocalRevision().catch(() => null),
      readCloudBackupRestoreMarker(userId),
    ])
    change({ localRevision, restoreMarker })
  }

  /** Follows what happens to the user's backups until the returned function is called. */
  function follow(): () => void {
    isFollowed = true
    const ofUser =
      <Rest extends unknown[]>(use: (...rest: Rest) => void) =>
      (id: string, ...rest: Rest) => {
        if (id === userId) use(...rest)
      }
    const ends = [
      subscribeCloudBackupCompleted(
        ofUser(backup => {
          const isLatest = newestListWins()
          void listCloudBackups()
            .catch(() => [backup])
            .then(backups => isLatest() && change({ backups }))
        }),
      ),
      subscribeCloudBackupAutoEnabled(ofUser(autoEnabled => change({ autoEnabled }))),
      subscribeCloudBackupDeviceStatus(ofUser(deviceStatus => change({ deviceStatus }))),
      subscribeCloudBackupProgress(progress => {
        if (progress.operation === 'backup' && progress.userId !== userId) return
        change({ progress, outcome: outcomeOf(progress) ?? read().outcome })
      }),
      restoreUnderWay.subscribe(() => void readRestored()),
    ]
    return () => {
      isFollowed = false
      for (const end of ends) end()
      // Nobody is there any more to say yes.
      answerWifiNotice(false)
    }
  }

  /** Only one question at a time; another one meanwhile gets a no. */
  async function askForWifi(notice: WifiNotice): Promise<boolean> {
    if (read().wifiNotice) return false
    change({ wifiNotice: notice })
    return new Promise(resolve => {
      answerNotice = resolve
    })
  }

  function answerWifiNotice(goOn: boolean): void {
    change({ wifiNotice: null })
    answerNotice(goOn)
  }

  const restore = (backup: CloudBackupItem, takeover = false): Promise<boolean> =>
    restoreCloudBackup({
      userId,
      backup,
      takeover,
      refreshAll,
      refreshUser,
      askForWifi: sizeLabel => askForWifi({ mode: 'restore', sizeLabel }),
    })

  async function saveAutoEnabled(on: boolean): Promise<void> {
    await writeCloudBackupAutoEnabled(userId, on)
    updateCloudBackupOnboarding(on ? 'enabled' : 'dismissed')
      .then(refreshUser)
      .catch(() => {})
  }

  async function switchOn(): Promise<void> {
    if (read().isCheckingDevice) return
    change({ isCheckingDevice: true })
    try {
      const outcome = await takeRole()
      if (outcome !== 'declined') await saveAutoEnabled(true)
      if (outcome === 'taken over') tell('common.success', 'cloudBackup.takeoverSuccess')
    } catch (error) {
      if (hasCloudChanged(error)) {
        tell('cloudBackup.takeoverChangedTitle', 'cloudBackup.takeoverChangedBody')
        void load()
      } else {
        tell('common.error', 'cloudBackup.deviceCheckFailed')
      }
    } finally {
      change({ isCheckingDevice: false })
    }
  }

  /** Makes this phone the one that backs up. What another one has saved must come here first. */
  async function takeRole(): Promise<'taken' | 'taken over' | 'declined'> {
    const deviceId = await ensureSupportIdentity()
    const status = await readCloudBackupDeviceStatus(userId, deviceId)
    if (status.role === 'active') return 'taken'
    if (status.role === 'available' || !status.latest_backup_id) {
      await activateCloudBackupDevice(userId, deviceId, status)
      return 'taken'
    }
    // The other phone may have made another one since the list was loaded.
    const backups = await listCloudBackups()
    change({ backups })
    const latest = backups.find(({ id }) => id === status.latest_backup_id)
    if (!latest) {
      tell('common.error', 'cloudBackup.takeoverRefreshRequired')
      void load()
      return 'declined'
    }
    await readRestored()
    const { restoreMarker, localRevision } = read()
    const isHere = isCloudBackupAlreadyRestored(latest, restoreMarker, localRevision)
    if (!isHere && !(await restore(latest, true))) return 'declined'
    await activateCloudBackupDevice(userId, deviceId, status, latest.id)
    return 'taken over'
  }

  return {
    read,
    subscribe,
    follow,
    load,
    restore,
    answerWifiNotice,

    async toggleAuto(on: boolean): Promise<void> {
      if (!on) {
        await saveAutoEnabled(false).catch(error =>
          tell('common.error', storingFailure(error, 'cloudBackup.preferenceFailed')),
        )
        return
      }
      const hasBackups = read().backups.length > 0
      if (await shouldShowCloudBackupWifiNotice(userId, hasBackups).catch(() => true)) {
        if (!(await askForWifi({ mode: 'backup' }))) return
        await acknowledgeCloudBackupWifiNotice(userId).catch(() => {})
      }
      await switchOn()
    },

    /** Goes on with a failed backup. */
    async continueBackup(): Promise<void> {
      if (read().isContinuing) return
      change({ isContinuing: true })
      try {
        const deviceId = await ensureSupportIdentity()
        const [language, theme] = [languageChoice.current(), themeChoice.current()]
        // What goes wrong from here on is published, and so shown.
        await performCloudBackupIfNeeded({ userId, deviceId, language, theme }).then(load, () => {})
      } catch (error) {
        await publishCloudBackupFailure(userId, error)
      } finally {
        change({ isContinuing: false })
      }
    },
  }
}

function tellLoadFailure(error: unknown): void {
  const t = currentTexts()
  const reason = failureText(t, error)
  // To try again later is no reason.
  const isReason = reason !== '' && reason !== t('backEnd.tryLater')
  showAlert(t('common.error'), isReason ? reason : t('cloudBackup.loadFailed'))
}

const hasCloudChanged = (error: unknown): boolean =>
  isCloudBackupDeviceConflict(error) ||
  (error instanceof AccountApiHttpError && SOMETHING_CHANGED.includes(error.code ?? ''))
