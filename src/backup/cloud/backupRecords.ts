import { isRecord, parseJson } from '../../domain/json'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'
import type { CloudBackupOutcome } from './cloudBackupProgress'

// What this phone remembers of each user's cloud backup.

const successKey = (userId: string) => `cloud_backup_last_success_v1_${userId}`
const outcomeKey = (userId: string) => `cloud_backup_last_outcome_v1_${userId}`
const revisionKey = (userId: string) => `cloud_backup_confirmed_revision_v1_${userId}`

const OUTCOMES: unknown[] = [
  'success',
  'up-to-date',
  'success-with-warnings',
  'failed',
] satisfies CloudBackupOutcome['status'][]

export async function readCloudBackupLastSuccess(userId: string): Promise<Date | null> {
  const time = new Date((await storage.getItem(successKey(userId))) ?? '')
  return Number.isNaN(time.getTime()) ? null : time
}

/** Takes the time as ISO text. */
export function writeCloudBackupLastSuccess(userId: string, time: string): Promise<void> {
  return storage.setItem(successKey(userId), time)
}

/** Never fails: what can't be read is no outcome. */
export async function readCloudBackupLastOutcome(userId: string): Promise<CloudBackupOutcome | null> {
  const text = await storage.getItem(outcomeKey(userId)).catch(() => null)
  const outcome = parseJson(text ?? '', null)
  const isOutcome =
    isRecord(outcome) && OUTCOMES.includes(outcome.status) && typeof outcome.finishedAt === 'string'
  return isOutcome ? (outcome as unknown as CloudBackupOutcome) : null
}

export function writeCloudBackupLastOutcome(userId: string, outcome: CloudBackupOutcome): Promise<void> {
  return storage.setItem(outcomeKey(userId), JSON.stringify(outcome))
}

/** The local revision whose data is known to be in the cloud; 0 before there is one. */
export async function readCloudBackupConfirmedRevision(userId: string): Promise<number> {
  return Math.max(0, Number.parseInt((await storage.getItem(revisionKey(userId))) ?? '', 10) || 0)
}

const inTurn = takeTurns()

/** Only ever raises it: a late answer about older data changes nothing. */
export function writeCloudBackupConfirmedRevision(userId: string, revision: number): Promise<void> {
  return inTurn(async () => {
    if (revision > (await readCloudBackupConfirmedRevision(userId))) {
      await storage.setItem(revisionKey(userId), String(revision))
    }
  })
}
