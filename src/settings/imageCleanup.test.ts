import { existsSync, mkdirSync, utimesSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { insertCookRecord } from '../data/cookRecordRows'
import { initDatabase } from '../data/database'
import { holdPictures } from '../data/heldPictures'
import { writeKitchenProfile } from '../data/kitchenProfile'
import { insertRecipe } from '../data/recipeRows'
import { testRecipe } from '../domain/testRecipes'
import { takeOverAlerts } from '../frame/alerts'
import { translators } from '../frame/texts'
import { phone } from '../platform/testPhone.node'
import { handleImageCacheCleanup } from './imageCleanup'

const t = translators.en
const FAILED = ['Error', 'Cleanup failed. Please try again.']
const folder = join(phone.folder, 'documents/recipe_images')
const uri = (name: string) => pathToFileURL(join(folder, name)).href
const left = (names: string[]) => names.filter(name => existsSync(join(folder, name)))

const questions: (string | undefined)[] = []
let answer = 'Delete images'
let meanwhile = async () => {}
const handBackAlerts = takeOverAlerts(async ({ message, buttons }) => {
  questions.push(message)
  await meanwhile()
  buttons.find(({ text }) => text === answer)?.onPress?.()
})
afterAll(handBackAlerts)

const used = ['cover.jpg', 'step.jpg', 'photo.jpg', 'cut-out.jpg', 'avatar.jpg', 'in-a-form.jpg']
const unused = ['old.jpg', 'older.jpg', 'saved-meanwhile.jpg']

beforeAll(async () => {
  mkdirSync(folder)
  const longAgo = Date.now() / 1000 - 3600
  for (const name of [...used, ...unused]) {
    writeFileSync(join(folder, name), 'x'.repeat(1024))
    utimesSync(join(folder, name), longAgo, longAgo)
  }
  writeFileSync(join(folder, 'just-picked.jpg'), 'x')
  const steps = [{ description: 'Boil', image: uri('step.jpg') }]
  await insertRecipe(testRecipe('Soup', { steps, image: uri('cover.jpg') }))
  await insertCookRecord({
    date: '2025-01-01',
    mealType: 'lunch',
    recipeName: 'Soup',
    images: [uri('cut-out.jpg')],
    imageSources: { [uri('cut-out.jpg')]: uri('photo.jpg') },
  })
  await writeKitchenProfile({ name: '', avatarUri: uri('avatar.jpg') })
  holdPictures([undefined, uri('in-a-form.jpg')])
})

test('while the library cannot be read, nothing is looked for', async () => {
  const database = await initDatabase()
  await database.exec('ALTER TABLE cook_records RENAME TO away')
  expect(await handleImageCacheCleanup(t)).toEqual(FAILED)
  await database.exec('ALTER TABLE away RENAME TO cook_records')
  expect([questions, left([...used, ...unused])]).toEqual([[], [...used, ...unused]])
})

test('only pictures that nothing needs are deleted, and only after a yes', async () => {
  answer = 'Cancel'
  expect(await handleImageCacheCleanup(t)).toBe(undefined)
  expect(left(unused)).toEqual(unused)
  expect(questions.pop()).toContain(
    'deletes 3 local images not used by current recipes or records and frees about 3.00 KB',
  )

  answer = 'Delete images'
  meanwhile = async () => void holdPictures([uri('saved-meanwhile.jpg')])
  expect(await handleImageCacheCleanup(t)).toEqual(['Success', 'Freed 2.00 KB.'])
  const kept = [...used, 'just-picked.jpg', 'saved-meanwhile.jpg']
  expect(left([...kept, ...unused])).toEqual([...kept, 'saved-meanwhile.jpg'])
  expect(await handleImageCacheCleanup(t)).toEqual([
    'Clean Up Unused Images',
    'There are no unused images to clean up.',
  ])
})
