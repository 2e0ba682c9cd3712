import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { HapticKind } from './hapticFeedback'
import type { NotificationPermission, PlannedNotification } from './notifications'
import type { sendOutside } from './outsideRequests'
import type { PickResult } from './picker'

/**
 * The phone that tests run on. Its database and files are real and lie in a temporary folder of their own;
 * everything else is kept here, where a test can set it and look at it.
 */
export interface TestPhone {
  folder: string
  /** What key-value storage holds. */
  values: Map<string, string>
  /** What the storage for credentials holds, by service and account with a "/" between them. */
  secrets: Map<string, string>
  clipboard: string
  locales: string[]
  active: boolean
  activeListeners: Set<(active: boolean) => void>
  /** Whether this phone draws a notification: asked for permission, it answers `permissionAnswer`. */
  permission: NotificationPermission
  permissionAnswer: NotificationPermission
  /** Planned notifications by id, the ones already shown too. */
  notifications: Map<string, PlannedNotification>
  /** What the push service calls this phone; null on an emulator. */
  pushToken: string | null
  haptics: HapticKind[]
  openedAddresses: string[]
  /** Answers for all outside sites; without it they are played. */
  askOutside: typeof sendOutside | null
  /** What the user picks next. */
  pick: PickResult | Promise<PickResult>
  /** What the user has picked while the app was no longer there. */
  interruptedPick: PickResult
  /** What the system may run while the app is closed, by name; those registered with it have their interval. */
  backgroundTasks: Map<string, { work: () => Promise<unknown>; everyMinutes?: number }>
}

const folders: string[] = []
process.once('exit', () => {
  for (const folder of folders) rmSync(folder, { recursive: true, force: true })
})
// The test runner ends a file's process by this signal, which by itself passes over the above.
process.once('SIGTERM', () => process.exit())

function unboxed(): TestPhone {
  const folder = mkdtempSync(join(tmpdir(), 'quorvel-phone-'))
  for (const name of ['databases', 'documents', 'cache']) mkdirSync(join(folder, name))
  folders.push(folder)
  return {
    folder,
    values: new Map(),
    secrets: new Map(),
    clipboard: '',
    locales: ['zh-Hans-CN'],
    active: true,
    activeListeners: new Set(),
    permission: 'undetermined',
    permissionAnswer: 'granted',
    notifications: new Map(),
    pushToken: null,
    haptics: [],
    openedAddresses: [],
    askOutside: null,
    pick: { status: 'cancelled' },
    interruptedPick: { status: 'cancelled' },
    backgroundTasks: new Map(),
  }
}

/** Each test file starts with a new phone. */
export const phone: TestPhone = unboxed()

/** Gives the following tests a new, empty phone: new folder, no values, no listeners. */
export function takeNewPhone(): void {
  Object.assign(phone, unboxed())
}

/** The user leaves the app or comes back to it. */
export function setPhoneActive(active: boolean): void {
  phone.active = active
  for (const listener of phone.activeListeners) listener(active)
}
