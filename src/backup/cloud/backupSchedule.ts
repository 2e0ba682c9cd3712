import type { CloudBackupDeviceStatus } from '../../backend/cloudBackupApi'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { getCloudBackupLocalRevision } from '../../data/database'
import { subscribeLocalDataMutation } from '../../data/localDataChanges'
import { isAppActive, subscribeAppActive } from '../../platform/appState'
import { clock } from '../../platform/clock'
import { subscribeCloudBackupAutoEnabled } from './autoBackupSwitch'
import {
  isCloudBackupDeviceConflict,
  reconcileCloudBackupDeviceOwnership,
  subscribeCloudBackupDeviceStatus,
} from './deviceRole'
import { performCloudBackupIfNeeded } from './performBackup'

const AFTER_START_MS = 12_000
const AFTER_RETURN_MS = 8000
const AFTER_CHANGE_MS = 500
const FOLLOW_UP_MS = 1000
const TICK_MS = 60_000
/** By how many backups have failed in a row; the last one repeats. */
const RETRY_MS = [15_000, 60_000, 300_000]

/** Whose data is backed up, and the settings that travel with it. */
export interface BackupOwner {
  userId: string
  language: string
  theme: string
}

/**
 * Decides when to ask for a backup while the app is open; the backup itself finds out whether there is anything to
 * do.
 */
export function createBackupSchedule() {
  let owner: BackupOwner | null = null
  let stopServing: (() => void) | null = null
  let stopTimer: (() => void) | null = null
  let failures = 0
  let deviceStatus: CloudBackupDeviceStatus | null = null
  let hasSeenData = false

  function cancel() {
    stopTimer?.()
    stopTimer = null
  }

  /** The latest wish counts, whether it is sooner or later than the one before. */
  function askIn(ms: number) {
    cancel()
    stopTimer = clock.after(ms, () => {
      stopTimer = null
      void attempt()
    })
  }

  async function attempt() {
    const asked = owner
    if (!asked || !isAppActive()) return
    const isStillHere = () => owner?.userId === asked.userId && isAppActive()
    try {
      const deviceId = await ensureSupportIdentity()
      const known = deviceStatus?.device_id === deviceId ? deviceStatus : undefined
      const { status, revision } = await performCloudBackupIfNeeded({
        ...asked,
        deviceId,
        deviceStatus: known,
      })
      failures = 0
      if (status === 'completed' && (await getCloudBackupLocalRevision()) > revision && isStillHere()) {
        askIn(FOLLOW_UP_MS)
      }
    } catch (error) {
      // Another phone makes the backups now, until the user takes that back.
      if (isCloudBackupDeviceConflict(error)) failures = 0
      else if (isStillHere()) askIn(RETRY_MS[Math.min(failures++, RETRY_MS.length - 1)] ?? 0)
    }
  }

  function serveUser(userId: string): () => void {
    let isServed = true
    async function reconcile() {
      const status = await reconcileCloudBackupDeviceOwnership(userId, await ensureSupportIdentity())
      if (isServed) deviceStatus = status
    }
    function tick() {
      stopTicking = clock.after(TICK_MS, tick)
      if (isAppActive() && !stopTimer) askIn(0)
    }

    // Without a network the next return to the app tries again.
    reconcile().catch(() => {})
    askIn(AFTER_START_MS)
    let stopTicking = clock.after(TICK_MS, tick)
    const subscriptions = [
      subscribeAppActive(active => {
        if (!active) return cancel()
        reconcile().catch(() => {})
        askIn(AFTER_RETURN_MS)
      }),
      subscribeCloudBackupAutoEnabled((ofUser, enabled) => {
        if (enabled && ofUser === userId) askIn(FOLLOW_UP_MS)
      }),
      subscribeCloudBackupDeviceStatus((ofUser, status) => {
        if (ofUser === userId) deviceStatus = status
      }),
      subscribeLocalDataMutation(() => {
        if (isAppActive()) askIn(AFTER_CHANGE_MS)
      }),
    ]
    return () => {
      isServed = false
      deviceStatus = null
      cancel()
      stopTicking()
      for (const unsubscribe of subscriptions) unsubscribe()
    }
  }

  return {
    /** Whom to back up for from now on; null while nobody is signed in or the data isn't loaded. */
    serve(next: BackupOwner | null): void {
      const isSameUser = owner?.userId === next?.userId
      owner = next
      if (isSameUser) return
      stopServing?.()
      stopServing = next && serveUser(next.userId)
    },

    /** What the screens show has changed. The first data after the start is no change. */
    noteData(): void {
      if (!owner) return
      if (hasSeenData) askIn(AFTER_CHANGE_MS)
      hasSeenData = true
    },
  }
}
