import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { scriptBackEnd } from '../../backend/scriptedBackEnd'
import { persistDataUrlToLocalFile, pictureFolder } from '../../data/pictureFiles'
import { getRecipeBySourceShareId, insertRecipe } from '../../data/recipeRows'
import { TOMATO_SOUP, testRecipe } from '../../domain/testRecipes'
import { cacheDirectory, listDirectory, readBase64 } from '../../platform/files'
import { takeNewPhone } from '../../platform/testPhone.node'
import { readReceivedRecipe, saveReceivedRecipe } from './receivedRecipe'
import { createRecipeShareLink, fetchRecipeShare } from './recipeShareLinks'

let server: RunningBackEnd
beforeEach(async () => {
  server = await startBackEnd({ publicAddress: 'http://192.168.1.20:8420' })
})
afterEach(async () => {
  vi.unstubAllGlobals()
  await server.close()
  takeNewPhone()
})

const library = { addRecipe: insertRecipe, getRecipeBySourceShareId }
const picture = (text: string) => btoa(`\xff\xd8\xff${text}`)
const filesIn = async (folder: string | null) => listDirectory(folder ?? '').catch(() => [])
const tokenOf = (link: string) => link.split('/').at(-1) ?? ''

async function soupWithPictures() {
  const [image, step] = await Promise.all(
    ['cover', 'step'].map(text => persistDataUrlToLocalFile(`data:image/jpeg;base64,${picture(text)}`)),
  )
  return { ...TOMATO_SOUP, image, steps: [{ description: '切块' }, { description: '煮开', image: step }] }
}

async function receive(link: string) {
  const received = readReceivedRecipe(await fetchRecipeShare(tokenOf(link)))
  if (!received) throw new Error('Nothing was received')
  return received
}

test('a recipe reaches another phone with its pictures, which keeps it once', async () => {
  const link = await createRecipeShareLink(await soupWithPictures())
  expect(await filesIn(cacheDirectory())).toEqual([])

  takeNewPhone()
  const received = await receive(link)
  const { id, outcome } = await saveReceivedRecipe(received, library)
  expect(outcome).toBe('added')
  const saved = await getRecipeBySourceShareId(received.shareId)
  expect(await readBase64(saved?.image ?? '')).toBe(picture('cover'))
  expect(await readBase64(saved?.steps[1]?.image ?? '')).toBe(picture('step'))
  expect(await saveReceivedRecipe(received, library)).toEqual({ id, outcome: 'savedMeanwhile' })
  expect(await filesIn(pictureFolder())).toHaveLength(2)
})

test('a picture that this phone has lost keeps no recipe from being shared', async () => {
  const { image } = await soupWithPictures()
  const steps = [`${pictureFolder()}gone.jpg`, 'https://chuimg.com/0404', image].map(image => ({
    description: '煮',
    image,
  }))
  const { recipe, images } = await receive(await createRecipeShareLink(testRecipe('汤', { steps })))
  expect(images.map(({ image_id }) => image_id)).toEqual(['step:2'])
  expect(recipe.steps.map(({ image }) => image)).toEqual([undefined, undefined, 'step:2'])
})

test('of two saves at once the later one finds the recipe of the first', async () => {
  const received = await receive(await createRecipeShareLink(testRecipe('汤')))
  const addRecipe = async (recipe: Parameters<typeof insertRecipe>[0]) => {
    await insertRecipe(recipe)
    return insertRecipe(recipe)
  }
  expect((await saveReceivedRecipe(received, { ...library, addRecipe })).outcome).toBe('overtaken')
})

test.each([
  ['POST /api/recipe-shares', 429],
  ['PUT /api/recipe-shares/*/images/step%3A1', 403],
  ['POST /api/recipe-shares/*/complete', 500],
])('after a refusal of %s there is no link, and no file is left', async (request, status) => {
  server.fail(request, { status })
  await expect(createRecipeShareLink(await soupWithPictures())).rejects.toMatchObject({ status })
  expect(await filesIn(cacheDirectory())).toEqual([])
})

test.each(['cut', 'damaged'] as const)(
  'when a picture arrives %s, nothing of the recipe stays',
  async file => {
    const link = await createRecipeShareLink(await soupWithPictures())
    takeNewPhone()
    const received = await receive(link)
    server.fail('GET /api/public/recipe-shares/*/images/step%3A1', { file })
    await expect(saveReceivedRecipe(received, library)).rejects.toThrow()
    expect(await filesIn(pictureFolder())).toEqual([])
    expect(await getRecipeBySourceShareId(received.shareId)).toBeNull()
  },
)

test('a link says whether it has expired or never was one', async () => {
  const link = await createRecipeShareLink(testRecipe('汤'))
  server.passTime(91 * 24 * 3_600_000)
  await expect(fetchRecipeShare(tokenOf(link))).rejects.toMatchObject({ status: 410 })
  await expect(fetchRecipeShare('a/b')).rejects.toMatchObject({ status: 404 })
  vi.mocked(fetch).mockClear()
  await expect(fetchRecipeShare('  ')).rejects.toMatchObject({ status: 404 })
  expect(fetch).not.toHaveBeenCalled()
})

test.each([
  ['without a token', [{ share_id: 'x' }], 'RECIPE_SHARE_FINALIZE_TOKEN_MISSING'],
  [
    'that asks for an unknown picture',
    [{ finalize_token: 'f', uploads: [{ imageId: 'step:4', upload: {} }] }],
    'RECIPE_SHARE_UPLOAD_MISSING_IMAGE',
  ],
  [
    'with a link that others could read along',
    [{ finalize_token: 'f' }, { share_url: 'http://kitchen.example/recipe/x' }],
    'RECIPE_SHARE_URL_INVALID',
  ],
])('an answer %s makes no link', async (_, answers, code) => {
  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://kitchen.example')
  const sent = scriptBackEnd(...answers.map(answer => [200, answer] as [number, unknown]))
  await expect(createRecipeShareLink(testRecipe('汤'))).rejects.toThrow(code)
  expect(Object.keys(sent[0]?.headers ?? {})).toEqual(['Content-Type', 'X-App-Install-Id'])
})
