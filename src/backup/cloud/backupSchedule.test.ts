/*
 * Drives a backup schedule on a clock moved by hand, against a running back end, and checks when
 * backups end and how. Each test begins with a new user, a recipe not yet sent and a schedule that
 * already serves, so the first backup is due after 12 s. Progress events fill `ends`, which
 * `after` empties.
 */
import { setImmediate } from 'node:timers/promises'
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { passTime } from '../../platform/clock.node'
import { setPhoneActive } from '../../platform/testPhone.node'
import { activeAttempt } from './activeRuns'
import { readCloudBackupAutoEnabled, writeCloudBackupAutoEnabled } from './autoBackupSwitch'
import { createBackupSchedule } from './backupSchedule'
import { subscribeCloudBackupProgress } from './cloudBackupProgress'
import { activateCloudBackupDevice, readCloudBackupDeviceStatus } from './deviceRole'

const OPEN = 'POST /api/cloud-backups/incremental-sessions'

let backEnd: RunningBackEnd
let userId: string
let ends: string[] = []
let schedule: ReturnType<typeof createBackupSchedule>
const owner = () => ({ userId, language: 'zh', theme: 'system' })

beforeAll(async () => {
  backEnd = await startBackEnd()
  subscribeCloudBackupProgress(({ stage }) => {
    if (stage === 'completed' || stage === 'failed') ends.push(stage)
  })
})
afterAll(() => backEnd.close())
beforeEach(async () => {
  userId = (await backEnd.signIn(`${ends.length}-${Math.random()}@kitchen.example`)).id
  await writeCloudBackupAutoEnabled(userId, true)
  await insertRecipe(testRecipe('面'))
  // Made after the insert, so that it doesn't hear that change and ask after 500 ms instead of 12
  // s.
  schedule = createBackupSchedule()
  schedule.serve(owner())
  schedule.noteData()
  ends = []
})
afterEach(() => schedule.serve(null))

/** How the backups ended that so much time has brought. */
async function after(ms: number): Promise<string[]> {
  passTime(ms)
  // An attempt awaits the device's identity before it shows as running, so a turn must pass before
  // the first check.
  do await setImmediate()
  while (activeAttempt.userId)
  // Lets the schedule take in the result and set its next timer before time moves on.
  await setImmediate()
  return ends.splice(0)
}

test('a backup comes soon after each change, and a while after the start', async () => {
  expect(await after(11_999)).toEqual([])
  expect(await after(1)).toEqual(['completed'])
  await insertRecipe(testRecipe('饭'))
  expect(await after(499)).toEqual([])
  expect(await after(1)).toEqual(['completed'])
  schedule.noteData()
  expect(await after(60_000)).toEqual([])
})

test('what changes during a backup follows it', async () => {
  // The insert gives no notice, so the follow-up rests on comparing revisions once the backup is
  // done, 1000 ms later.
  backEnd.fail(OPEN, { meanwhile: () => insertRecipe(testRecipe('饭'), { notify: false }) })
  expect(await after(12_000)).toEqual(['completed'])
  expect(await after(1000)).toEqual(['completed'])
})

test('failed backups are tried again, at longer and longer intervals while the app is open', async () => {
  backEnd.fail(OPEN, { status: 500, times: 6 })
  // Five of the six failures: one after the start delay, then after 15 s, 60 s and 300 s, which
  // repeats.
  for (const wait of [12_000, 15_000, 60_000, 300_000, 300_000]) {
    expect(await after(wait - 1)).toEqual([])
    expect(await after(1)).toEqual(['failed'])
  }
  setPhoneActive(false)
  expect(await after(900_000)).toEqual([])
  setPhoneActive(true)
  // The sixth failure. Leaving the app doesn't reset the count, so the next wait is still 300 s.
  expect(await after(8000)).toEqual(['failed'])
  expect(await after(300_000)).toEqual(['completed'])
})

test('a phone that has lost the role does not try again', async () => {
  expect(await after(12_000)).toEqual(['completed'])
  const seen = await readCloudBackupDeviceStatus('nobody', 'new phone')
  // The schedule takes a status only for its own user, so under this other name it first learns of
  // the change when its backup fails.
  await activateCloudBackupDevice('nobody', 'new phone', seen, seen.latest_backup_id ?? undefined)
  await insertRecipe(testRecipe('饭'))
  expect(await after(500)).toEqual(['failed'])
  expect(await after(900_000)).toEqual([])
  expect(await readCloudBackupAutoEnabled(userId)).toBe(false)
})
