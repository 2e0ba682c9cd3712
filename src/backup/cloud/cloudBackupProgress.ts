import { addListener } from '../../domain/listeners'

/** How the last backup of a user on this phone ended. */
export interface CloudBackupOutcome {
  status: 'success' | 'up-to-date' | 'success-with-warnings' | 'failed'
  /** ISO, UTC. */
  finishedAt: string
  /** Pictures that could not be backed up. */
  skippedMediaCount?: number
  errorCode?: string
  /** How far a failed transfer had come. */
  completedItems?: number
  totalItems?: number
  completedBytes?: number
  totalBytes?: number
}

/** What screens hear of a running backup or restore. */
export interface CloudBackupProgressEvent {
  operation: 'backup' | 'restore'
  /** Whose backup it is; a restore names nobody. */
  userId?: string
  stage: 'preparing' | 'indexing' | 'transferring' | 'finalizing' | 'completed' | 'failed'
  completedItems: number
  totalItems: number
  completedBytes: number
  totalBytes: number
  outcome?: CloudBackupOutcome['status']
  skippedMediaCount?: number
  errorCode?: string
  finishedAt?: string
  /** The run goes on after a failed one. */
  continuation?: boolean
}

type ProgressListener = (event: CloudBackupProgressEvent) => void

const listeners = new Set<ProgressListener>()
let lastEvent: CloudBackupProgressEvent | undefined

/** Hears every event, at once the last one of any user; gives the function that ends it. */
export function subscribeCloudBackupProgress(listener: ProgressListener): () => void {
  if (lastEvent) listener(lastEvent)
  return addListener(listeners, listener)
}

export function publishCloudBackupProgress(event: CloudBackupProgressEvent): void {
  lastEvent = event
  for (const listener of listeners) listener(event)
}

export const lastCloudBackupProgress = (): CloudBackupProgressEvent | undefined => lastEvent

/** Whether the backup or restore that the event tells of has yet to end. */
export const isUnderWay = (event?: CloudBackupProgressEvent | null): event is CloudBackupProgressEvent =>
  !!event && event.stage !== 'completed' && event.stage !== 'failed'
