/*
 * Runs a backup and a restore end to end against a running back end. A full kitchen is stored and
 * backed up, one recipe is renamed and backed up again, and then a new phone signs in to the same
 * account and restores. The steps build on each other: the upload counts split at the backups, and
 * the final comparison needs the kitchen as it stood after the rename.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../backend/runningBackEnd'
import { runDatabaseTransaction } from '../data/database'
import { persistRecipePictures } from '../data/pictureReferences'
import { insertRecipe, updateRecipe } from '../data/recipeRows'
import { testRecipe } from '../domain/testRecipes'
import { startApp } from '../platform/breakablePhone'
import { takeNewPhone } from '../platform/testPhone.node'
import { writeCloudBackupAutoEnabled } from './cloud/autoBackupSwitch'
import { fillKitchen, testPicture } from './testKitchen'
import { backUp, readKitchen } from './testMoves'

let backEnd: RunningBackEnd
beforeAll(async () => {
  backEnd = await startBackEnd()
})
afterAll(() => backEnd.close())

/** The contents that the app has sent since the last call of this. */
function countUploads(): number {
  // Taking the calls out of the mock's record makes the next count start from zero.
  const requests = vi.mocked(fetch).mock.calls.splice(0)
  return requests.filter(([, request]) => request?.method === 'PUT').length
}

test('a new phone gets 1,000 recipes and 800 pictures as they were, and of a change only what is new travels', async () => {
  const { id: userId } = await backEnd.signIn('ann@example.com')
  await writeCloudBackupAutoEnabled(userId, true)
  await fillKitchen()
  // The first 794 dishes get a picture, the same one as image and thumbnail; the other 203 have
  // none.
  const dishes = Array.from({ length: 997 }, (_, place) => {
    const image = place < 794 ? testPicture(`dish ${place}`) : undefined
    return testRecipe(`菜${place}`, { image, thumbnailImage: image })
  })
  const lasting = await Promise.all(dishes.map(persistRecipePictures))
  await runDatabaseTransaction(async () => {
    for (const dish of lasting) await insertRecipe(dish, { notify: false })
  })
  await backUp()
  expect(countUploads()).toBe(800 + 6)

  await updateRecipe(700, { name: '改过的菜' })
  await backUp()
  expect(countUploads()).toBe(1)

  // Read before the phone is swapped, because the restored kitchen is compared with it.
  const kitchen = await readKitchen()
  takeNewPhone()
  await startApp()
  await backEnd.signIn('ann@example.com')
  const newPhone = await import('./testMoves')
  await newPhone.restore()
  expect(await newPhone.readKitchen()).toEqual(kitchen)
}, 120_000)
