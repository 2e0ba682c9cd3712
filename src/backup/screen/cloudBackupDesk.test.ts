/*
 * Runs the desk against a running back end, with alerts answered by the test instead of a person.
 * Another phone is played by calling the role and backup functions with a different device id. The
 * tests follow the switch through the Wi-Fi advice, a takeover with and without a restore, a list
 * that fails to load and a backup that is taken up again. Each test signs in as a new user, so
 * roles and backups don't carry over from one to the next.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { takeOverAlerts } from '../../frame/alerts'
import { phone } from '../../platform/testPhone.node'
import { writeCloudBackupAutoEnabled } from '../cloud/autoBackupSwitch'
import { activateCloudBackupDevice, readCloudBackupDeviceStatus } from '../cloud/deviceRole'
import { performCloudBackupIfNeeded } from '../cloud/performBackup'
import { createCloudBackupDesk } from './cloudBackupDesk'

let backEnd: RunningBackEnd
let kitchens = 0
let userId: string
/** What the user answers to each question: by the last button, or by "Cancel". */
let agrees: boolean
/**
 * The messages of the alerts in the order they came, emptied before each test.
 */
let told: (string | undefined)[]
/**
 * With a single button, the first and the last are the same, so a plain message is closed whatever
 * agrees says.
 */
const stopListening = takeOverAlerts(({ message, buttons }) => {
  told.push(message)
  buttons.at(agrees ? -1 : 0)?.onPress?.()
})

// The recipe gives the phone something worth backing up. Failures are provoked on purpose below,
// so console.error is kept quiet.
beforeAll(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  backEnd = await startBackEnd()
  await insertRecipe(testRecipe('汤'))
})
afterAll(() => {
  stopListening()
  return backEnd.close()
})
beforeEach(async () => {
  kitchens += 1
  userId = (await backEnd.signIn(`kitchen-${kitchens}@example.com`)).id
  agrees = true
  told = []
})

/**
 * follow comes before load because the desk tells a failed load only while it is followed.
 */
async function openDesk() {
  const refresh = async () => {}
  const desk = createCloudBackupDesk({ userId, refreshAll: refresh, refreshUser: refresh })
  const leave = desk.follow()
  await desk.load()
  return { desk, leave }
}

/**
 * Goes past the desk, and so past its demand to restore first: the latest backup is named as if it
 * had been brought over.
 */
async function takeRole(deviceId: string) {
  const status = await readCloudBackupDeviceStatus(userId, deviceId)
  await activateCloudBackupDevice(userId, deviceId, status, status.latest_backup_id ?? undefined)
}

/** Another phone of the account takes the role and makes a backup. */
async function backUpElsewhere() {
  await takeRole('another phone')
  await writeCloudBackupAutoEnabled(userId, true)
  await performCloudBackupIfNeeded({ userId, deviceId: 'another phone', language: 'zh', theme: 'dark' })
}

const role = async () => (await readCloudBackupDeviceStatus(userId, await ensureSupportIdentity())).role

test('a first backup is preceded by the advice to use Wi-Fi until the user goes on', async () => {
  const { desk, leave } = await openDesk()
  // toggleAuto can't be awaited at once, since it waits for the answer. The poll is needed because
  // the notice appears only after the desk has looked up whether to show it.
  const switchOn = async (answer: () => void) => {
    const switching = desk.toggleAuto(true)
    await expect.poll(() => desk.read().wifiNotice).toEqual({ mode: 'backup' })
    answer()
    await switching
    return desk.read().autoEnabled
  }
  expect(await switchOn(() => desk.answerWifiNotice(false))).toBe(false)
  // Leaving counts as a no; otherwise the switching would wait forever.
  expect(await switchOn(leave)).toBe(false)
  // The switch reaches the state through a subscription that leaving has ended, so the desk must
  // be followed again.
  desk.follow()
  expect(await switchOn(() => desk.answerWifiNotice(true))).toBe(true)
  await desk.toggleAuto(false)
  expect(desk.read().autoEnabled).toBe(false)
  // Nobody answers here: the yes above was remembered. Were the advice shown again, this line
  // would never finish.
  await desk.toggleAuto(true)
  expect(desk.read()).toMatchObject({ autoEnabled: true, deviceStatus: { role: 'active' } })
  expect(told).toEqual([])
})

test('a phone that never backed anything up gives its role away at once', async () => {
  // The other phone holds the role but has no backup, so takeRole activates this one without
  // listing or restoring anything.
  await takeRole('another phone')
  // Marks the advice as read, or toggleAuto would wait for an answer.
  phone.values.set(`cloud_backup_wifi_notice_acknowledged_v1_${userId}`, '1')
  const { desk } = await openDesk()
  await desk.toggleAuto(true)
  expect([await role(), desk.read().autoEnabled, told]).toEqual(['active', true, []])
})

test('what another phone has saved comes here before this one takes over', async () => {
  await backUpElsewhere()
  // The switch is stored by user, so the other phone's backup left it on here too. load finds the
  // secondary role and turns it off.
  const { desk } = await openDesk()
  // Two phones can't both do it.
  expect(desk.read()).toMatchObject({ autoEnabled: false, deviceStatus: { role: 'secondary' } })
  // The first button refuses the restore, takeRole ends as declined, and the role stays where it
  // was.
  agrees = false
  await desk.toggleAuto(true)
  expect([await role(), desk.read().autoEnabled]).toEqual(['secondary', false])

  // Another backup is made while the user reads the question.
  agrees = true
  // The new backup is made after the desk has read the status and the list, so the one being
  // restored is no longer the latest. The extra recipe gives that backup something new.
  backEnd.fail('POST /api/cloud-backups/*/restore-session', {
    meanwhile: async () => {
      await insertRecipe(testRecipe('面'))
      await backUpElsewhere()
    },
  })
  await desk.toggleAuto(true)
  expect(told.at(-1)).toContain('恢复或切换期间云端数据发生了变化')
  expect(await role()).toBe('secondary')

  // The second try reads status and list afresh, and nothing comes between this time.
  await desk.toggleAuto(true)
  expect(told.at(-1)).toContain('切换到此设备自动备份')
  expect(desk.read()).toMatchObject({ autoEnabled: true, deviceStatus: { role: 'active' } })
  // It is known already: nothing is asked or fetched again.
  await takeRole('another phone')
  told = []
  // The role has moved but the latest backup has not: the restore marker and the local revision
  // still match it, so takeRole skips the restore and the success message is the only alert.
  await desk.toggleAuto(true)
  expect(told).toEqual([expect.stringContaining('切换到此设备自动备份')])
})

test('a list that could not be loaded is not an empty one', async () => {
  backEnd.fail('GET /api/cloud-backups', { status: 503 })
  const { desk } = await openDesk()
  expect(desk.read()).toMatchObject({ couldNotLoad: true, isLoading: false })
  expect(told).toEqual(['服务器暂时出了点问题'])
  // The failure was used up by the first request, so this load gets through and the empty list is
  // a real answer.
  await desk.load()
  expect(desk.read()).toMatchObject({ couldNotLoad: false, backups: [] })
})

test('a failed backup goes on when the user wishes', async () => {
  // With the role already here, load leaves the automatic backup switched on.
  await takeRole(await ensureSupportIdentity())
  await writeCloudBackupAutoEnabled(userId, true)
  const { desk } = await openDesk()
  backEnd.fail('PUT /api/blobs/*', { status: 500 })
  // A failed upload doesn't reject here: continueBackup swallows it, and the test reads it from
  // outcome.
  await desk.continueBackup()
  expect(desk.read()).toMatchObject({ isContinuing: false, backups: [], outcome: { status: 'failed' } })
  await desk.continueBackup()
  // After a success the list is loaded before isContinuing turns false, so the new backup is there
  // as soon as the wait is over.
  expect(desk.read()).toMatchObject({ isContinuing: false, backups: [{}], outcome: { status: 'success' } })
})
