import { beforeAll, expect, test, vi } from 'vitest'
import { clearAllData, initDatabase } from '../../data/database'
import { writeKitchenProfile } from '../../data/kitchenProfile'
import { insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { testRecipe } from '../../domain/testRecipes'
import { captureCurrentCloudBackupSnapshot } from '../cloud/captureSnapshot'
import type { BackupPayload } from '../payload/backupPayload'
import { buildQuorvelPayloadWithLocalMedia } from '../payload/buildPayload'
import { comparable, fillKitchen } from '../testKitchen'
import { applyBackup } from './applyBackup'

/** Counts what a restore does outside of the memory, and lets one step fail, or the app die before it. */
const steps = vi.hoisted(() => {
  let done = 0
  let broken = { at: Number.POSITIVE_INFINITY, dies: false }
  const isDead = () => broken.dies && done >= broken.at
  return {
    get done() {
      return done
    },
    breakAt(at: number, dies = false) {
      done = 0
      broken = { at, dies }
    },
    count<Args extends unknown[], Result>(work: (...args: Args) => Promise<Result>) {
      return async (...args: Args): Promise<Result> => {
        done += 1
        if (done === broken.at || isDead()) throw new Error(`Step ${done} fails`)
        return work(...args)
      }
    },
  }
})
vi.mock('../../platform/database', async original => {
  const { openDatabase } = await original<typeof import('../../platform/database')>()
  return {
    async openDatabase(name: string) {
      const database = await openDatabase(name)
      return { ...database, run: steps.count(database.run), exec: steps.count(database.exec) }
    },
  }
})
vi.mock('../../platform/files', async original => {
  const files = await original<typeof import('../../platform/files')>()
  return { ...files, writeText: steps.count(files.writeText), copyFile: steps.count(files.copyFile) }
})
vi.mock('../../platform/storage', async original => {
  const { storage } = await original<typeof import('../../platform/storage')>()
  return { storage: { ...storage, setItem: steps.count(storage.setItem) } }
})

let backup: BackupPayload
const capture = async () => (await captureCurrentCloudBackupSnapshot('zh', 'dark')).snapshot

/** All that the database holds. */
async function library(): Promise<unknown> {
  const { appSettings, ...lists } = await capture()
  const { mealSettings, categories, tags } = appSettings
  return comparable({ ...lists, ...{ mealSettings, categories, tags } })
}

beforeAll(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  await fillKitchen()
  backup = await buildQuorvelPayloadWithLocalMedia(await capture())
})

async function takePhoneWith(dishes: string[]): Promise<unknown> {
  await clearAllData(issueLocalDataReplacementConsent('local_backup_import'))
  await writeKitchenProfile({ name: '', avatarUri: null })
  for (const name of dishes) await insertRecipe(testRecipe(name))
  return library()
}

test.each([
  { phone: 'a phone in use', dishes: ['我的菜'], dies: false },
  { phone: 'a phone in use', dishes: ['我的菜'], dies: true },
  { phone: 'a new phone', dishes: [], dies: false },
  { phone: 'a new phone', dishes: [], dies: true },
])(
  'whichever step fails on $phone, its library is as before or whole (the app dies: $dies)',
  async ({ dishes, dies }) => {
    await takePhoneWith(dishes)
    steps.breakAt(Number.POSITIVE_INFINITY)
    await applyBackup(backup)
    const last = steps.done
    const whole = await library()
    expect(last).toBeGreaterThan(10)

    for (let step = 1; step <= last; step++) {
      const before = await takePhoneWith(dishes)
      steps.breakAt(step, dies)
      const hasCome = await applyBackup(backup).then(
        () => true,
        () => false,
      )
      steps.breakAt(Number.POSITIVE_INFINITY)
      // What the database does by itself when it is opened after a crash.
      if (dies) await (await initDatabase()).exec('ROLLBACK').catch(() => {})
      const after = await library()
      const isAsBefore = JSON.stringify(after) === JSON.stringify(before)
      if (hasCome || !isAsBefore) expect(after, `after step ${step}`).toEqual(whole)

      await applyBackup(backup)
      expect(await library(), `after another try`).toEqual(whole)
    }
  },
)
