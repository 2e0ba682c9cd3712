/*
 * Runs the preparation of posters against the test phone's files, network and clock. Each photo
 * carries a letter that photosIn finds again in the finished HTML, which shows which photos got in
 * and in what order.
 */
import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { passTime } from '../../platform/clock.node'
import { cacheDirectory, documentsDirectory, listDirectory } from '../../platform/files'
import { phone } from '../../platform/testPhone.node'
import { buildPlanSharePayloadFromParams } from '../plan/planSharePayload'
import { preparePlanSharePosterHtml, prepareRecipeSharePosterHtml } from './preparedPosters'

/** A file that can be told from others by its letter. */
function takePhoto(letter: string): string {
  // Eight base64 characters make six whole bytes, so encoding the file again gives the same text,
  // letter included.
  writeFileSync(
    join(phone.folder, `documents/${letter}.jpg`),
    Buffer.from(`/9j/${letter.repeat(4)}`, 'base64'),
  )
  return `${documentsDirectory()}${letter}.jpg`
}

const photosIn = (poster: string) =>
  [...poster.matchAll(/data:image\/jpeg;base64,\/9j\/(\w)/g)].map(([, letter]) => letter)

test('a recipe has its photos on the poster, but for those that are gone', async () => {
  const steps = [takePhoto('b'), 'file:///gone.jpg', ' ', takePhoto('c')].map(image => ({
    description: '',
    image,
  }))
  const recipe = { id: 1, ...testRecipe('汤', { image: takePhoto('a'), steps }) }
  expect(photosIn(await prepareRecipeSharePosterHtml({ recipe, language: 'zh' }))).toEqual(['a', 'b', 'c'])
  // Preparing the pictures must leave nothing behind in the cache.
  expect(await listDirectory(`${cacheDirectory()}`)).toEqual([])
})

test('the poster of a plan waits for its first three covers, though not for ever', async () => {
  // This request never answers and ends only by being aborted, with the reason of the signal.
  phone.askOutside = (_url, { signal }) =>
    new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
  // The blank one takes no place, so the three covers are a, the slow one and b. The slow one is
  // not replaced by c when it fails.
  const images = ['', takePhoto('a'), 'https://slow.example/x.jpg', takePhoto('b'), takePhoto('c')]
  const poster = preparePlanSharePosterHtml({
    mode: 'daily',
    plan: buildPlanSharePayloadFromParams({}),
    recipes: images.map((image, id) => ({ id, ...testRecipe('汤', { image }) })),
    shoppingGroups: [],
    shoppingSource: 'saved',
    language: 'zh',
  })
  // Matches PATIENCE_MS and has to come before the await, which would otherwise wait on the slow
  // request for good.
  passTime(8000)
  expect(photosIn(await poster)).toEqual(['a', 'b'])
})
