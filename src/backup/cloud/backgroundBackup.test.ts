/*
 * Runs the background task's work by hand against a running back end: signed out, signed in with
 * automatic backup unset, switched on, and last with a failing upload. The steps share one phone
 * and one account, so their order matters.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { phone } from '../../platform/testPhone.node'
import { writeCloudBackupAutoEnabled } from './autoBackupSwitch'
import { CLOUD_BACKUP_BACKGROUND_TASK, ensureCloudBackupBackgroundTaskRegistered } from './backgroundBackup'
import { readCloudBackupLastOutcome } from './backupRecords'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

test('the system backs up while the app is closed, for those who want it', async () => {
  await ensureCloudBackupBackgroundTaskRegistered()
  const task = phone.backgroundTasks.get(CLOUD_BACKUP_BACKGROUND_TASK)
  expect(task?.everyMinutes).toBe(15)
  await task?.work()

  const { id } = await backEnd.signIn('ann@kitchen.example')
  await insertRecipe(testRecipe('面'))
  await task?.work()
  // The unset switch ends the work for the cached user before the network is asked who is signed
  // in.
  expect(backEnd.requestsTo('/api/auth/me')).toBe(0)
  await writeCloudBackupAutoEnabled(id, true)
  await task?.work()
  expect(await readCloudBackupLastOutcome(id)).toMatchObject({ status: 'success' })

  // Makes a backup due again; without new data there would be no upload to fail.
  await insertRecipe(testRecipe('饭'))
  backEnd.fail('PUT /api/blobs/*', { status: 500 })
  await expect(task?.work()).rejects.toThrow('CLOUD_BACKUP_UPLOAD_FAILED_500')
})
