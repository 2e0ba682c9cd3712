import { expect, test } from 'vitest'
import { testRecipe } from '../domain/testRecipes'
import { documentsDirectory, makeDirectory, writeText } from '../platform/files'
import { insertCookRecord } from './cookRecordRows'
import { initDatabase } from './database'
import { listPersistedRecipeImageUris, pictureFolder } from './pictureFiles'
import { insertRecipe } from './recipeRows'
import {
  cleanUnusedPersistedRecipeImages,
  readReferencedImageUris,
  scanUnusedPersistedRecipeImages,
} from './unusedPictures'

test('what the library refers to is known only when it can be read', async () => {
  const record = { date: '2025-01-01', mealType: 'lunch', recipeName: '汤', images: ['photo.jpg'] }
  await insertCookRecord({ ...record, imageSources: { 'photo.jpg': 'source.jpg' } })
  const steps = [{ description: '煮', image: 'step.jpg' }]
  await insertRecipe(testRecipe('汤', { steps, image: ' step.jpg ' }))
  expect(await readReferencedImageUris()).toEqual(['step.jpg', 'photo.jpg', 'source.jpg'])
  await (await initDatabase()).exec('ALTER TABLE cook_records RENAME TO away')
  await expect(readReferencedImageUris()).rejects.toThrow('no such table')
})

test('only old pictures that nothing refers to are offered and deleted', async () => {
  const folder = pictureFolder() as string
  await makeDirectory(`${folder}sub`)
  const contents = {
    'small.jpg': 'x',
    'large.jpg': 'xxx',
    'empty.jpg': '',
    'recipe_1_a.jpg': 'xx',
    'b.jpg': 'xx',
  }
  for (const [name, text] of Object.entries(contents)) await writeText(folder + name, text)
  const references = ['https://a.example/x/RECIPE_1_A.JPG?v=2', `${folder}b.jpg`, ' ']

  expect(await scanUnusedPersistedRecipeImages(references)).toEqual({
    files: [],
    totalBytes: 0,
    protectedRecentCount: 3,
  })
  const anHourLater = { nowMs: Date.now() + 3_600_000 }
  const { files, ...totals } = await scanUnusedPersistedRecipeImages(references, anHourLater)
  expect(files).toEqual([
    { uri: `${folder}large.jpg`, sizeBytes: 3 },
    { uri: `${folder}small.jpg`, sizeBytes: 1 },
  ])
  expect(totals).toEqual({ totalBytes: 4, protectedRecentCount: 0 })

  const outside = { uri: `${documentsDirectory()}quorvelkit.db-journal`, sizeBytes: 9 }
  const gone = { uri: `${folder}gone.jpg`, sizeBytes: 9 }
  const found = [...files, ...files, outside, { uri: `${folder}sub/a.jpg`, sizeBytes: 9 }, gone]
  expect(await cleanUnusedPersistedRecipeImages(found, [...references, 'small.jpg'])).toEqual({
    removedCount: 1,
    removedBytes: 3,
    failedCount: 1,
  })
  expect(await listPersistedRecipeImageUris()).not.toContain(`${folder}large.jpg`)
  expect(await listPersistedRecipeImageUris()).toContain(`${folder}small.jpg`)
})
