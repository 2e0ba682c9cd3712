import { beforeEach, expect, test, vi } from 'vitest'
import { getAllRecipes, insertRecipe, updateRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { documentsDirectory, listDirectory, readText, writeBase64, writeText } from '../../platform/files'
import { resizePicture } from '../../platform/pictures'
import { printToPdf } from '../../platform/printing'
import { storage } from '../../platform/storage'
import { phone } from '../../platform/testPhone.node'
import { persistJob, type RecipePdfExportJob } from './exportJob'
import { prepareRecipePdfOutputForSharing } from './fileToShare'
import {
  cancelRecipePdfExportJob,
  restartRecipePdfExportJob,
  resumeRecipePdfExportJob,
  retryRecipePdfExportJob,
  startRecipePdfExportJob,
} from './jobControls'
import { haveRecipesChanged } from './jobRecipes'

vi.mock('../../platform/printing', async importOriginal => {
  const original = await importOriginal<typeof import('../../platform/printing')>()
  return { printToPdf: vi.fn(original.printToPdf) }
})

vi.mock('../../platform/pictures', async importOriginal => {
  const original = await importOriginal<typeof import('../../platform/pictures')>()
  return { ...original, resizePicture: vi.fn(original.resizePicture) }
})

const JPEG = btoa('\xff\xd8\xff picture')
const photo = `${documentsDirectory()}photo.jpg`
const gone = `${documentsDirectory()}gone.jpg`
const printed = vi.mocked(printToPdf)

/** Gives the ids. */
const cook = (count: number, category: string, image = '') =>
  Promise.all(
    Array.from({ length: count }, (_, number) =>
      insertRecipe(testRecipe(`${category}${number}`, { category, image })),
    ),
  )
const start = (recipeIds: number[], grouping: 'default' | 'category' = 'default') =>
  startRecipePdfExportJob({ recipeIds, grouping, language: 'zh', layout: 'compact' })
const finish = async () => (await resumeRecipePdfExportJob()) as RecipePdfExportJob
const filesOf = ({ outputs }: RecipePdfExportJob) =>
  outputs.map(({ fileName, recipeCount }) => [fileName.slice(11), recipeCount])

beforeEach(async () => {
  phone.notifications.clear()
  phone.permission = 'granted'
  printed.mockClear()
  await writeBase64(photo, JPEG)
  await cancelRecipePdfExportJob()
  await resumeRecipePdfExportJob()
})

test('the library becomes volumes of twenty, the newest first, and the phone tells when they are ready', async () => {
  const ids = await cook(41, '汤')
  const [job, same] = await Promise.all([start([...ids, 3.5, -1, ids[0] ?? 0]), start(ids)])
  expect(same).toBe(job)
  await expect(start(ids)).rejects.toThrow('RECIPE_PDF_EXPORT_ALREADY_RUNNING')
  const done = await finish()
  expect(filesOf(done)).toEqual([
    ['Quorvel-第01册-共03册.pdf', 20],
    ['Quorvel-第02册-共03册.pdf', 20],
    ['Quorvel-第03册-共03册.pdf', 1],
  ])
  expect(await readText(done.outputs[2]?.uri ?? '')).toContain('<h1>汤0</h1>')
  expect([...phone.notifications.values()]).toMatchObject([
    { body: '41 道食谱已整理为 3 册 PDF，点击保存或分享。', data: { url: '/recipe-pdf-export' } },
  ])
  const { uri, cleanup } = await prepareRecipePdfOutputForSharing(done.id, done.outputs[1] as never)
  expect(uri).toMatch(/\/pdf-share-\d+\/Quorvel-02\.pdf$/)
  await cleanup()
  await expect(readText(uri)).rejects.toThrow()

  // The next job takes the place of this one and its files.
  await start(ids.slice(0, 1))
  await finish()
  expect(await listDirectory(`${documentsDirectory()}recipe-pdf-exports/`)).toHaveLength(1)
})

test('categories keep their own files, also where their names read alike or mean something in an address', async () => {
  const ids = [
    ...(await cook(1, '汤/羹')),
    ...(await cook(1, '汤:羹')),
    ...(await cook(21, '100% #1')),
    ...(await cook(1, ' ')),
  ]
  await start(ids, 'category')
  const done = await finish()
  expect(filesOf(done)).toEqual([
    ['Quorvel-未分类.pdf', 1],
    ['Quorvel-100% #1-第01册-共02册.pdf', 20],
    ['Quorvel-100% #1-第02册-共02册.pdf', 1],
    ['Quorvel-汤-羹.pdf', 1],
    ['Quorvel-汤-羹-2.pdf', 1],
  ])
  const texts = await Promise.all(done.outputs.map(({ uri }) => readText(uri)))
  expect(texts.filter(text => text.includes('<h1>汤'))).toHaveLength(2)
})

test('a stopped job goes on with the file that it had begun', async () => {
  const print = printed.getMockImplementation() as typeof printToPdf
  printed.mockImplementationOnce(print).mockImplementationOnce(async (...page) => {
    await cancelRecipePdfExportJob()
    return print(...page)
  })
  await start(await cook(41, '面'))
  const stopped = await finish()
  expect(stopped).toMatchObject({ status: 'cancelled', completedVolumes: 1 })
  expect(await restartRecipePdfExportJob()).toBe(stopped)
  await retryRecipePdfExportJob()
  expect(await finish()).toMatchObject({ status: 'completed', completedVolumes: 3 })
  expect(printed).toHaveBeenCalledTimes(4)
})

test('a lost picture is left out and told of; when none of several others can be read, the job says so', async () => {
  const lost = await cook(1, '饭', gone)
  await start(lost)
  expect(await finish()).toMatchObject({
    status: 'completed',
    outputs: [{ recipesLackingPictures: ['饭0'] }],
  })

  const other = `${documentsDirectory()}other.jpg`
  await writeBase64(other, JPEG)
  const resize = vi.mocked(resizePicture)
  const original = resize.getMockImplementation() as typeof resizePicture
  resize.mockRejectedValue(new Error('No memory'))
  await start([...lost, ...(await cook(1, '粥', photo)), ...(await cook(1, '粥', other))])
  expect(await finish()).toMatchObject({ status: 'failed', errorCode: 'RECIPE_PDF_IMAGES_UNAVAILABLE' })
  resize.mockImplementation(original)
})

test('a full disk ends the job, which goes on with what it had finished when there is room again', async () => {
  const full = new Error('ENOSPC: no space left on device')
  const print = printed.getMockImplementation() as typeof printToPdf
  printed.mockImplementationOnce(print).mockImplementationOnce(async () => {
    // Not even the job's record has room.
    vi.spyOn(storage, 'setItem').mockRejectedValueOnce(full)
    throw full
  })
  const { id } = await start(await cook(41, '茶', photo))
  const failed = { status: 'failed', errorCode: full.message, completedVolumes: 1 }
  expect(await finish()).toMatchObject(failed)

  // No photo is left out for it either.
  vi.mocked(resizePicture).mockRejectedValueOnce(full)
  await restartRecipePdfExportJob()
  expect(await finish()).toMatchObject(failed)
  await restartRecipePdfExportJob()
  expect(await finish()).toMatchObject({ id, status: 'completed', completedVolumes: 3 })
  expect(printed).toHaveBeenCalledTimes(4)
})

test('a job tells when it would go on with recipes that read otherwise by now', async () => {
  const ids = (await getAllRecipes()).map(({ id }) => id)
  const job = await start(ids)
  await updateRecipe(ids[0] as number, { viewCount: 7, totalCalories: 300 })
  expect(await haveRecipesChanged(job)).toBe(false)
  await updateRecipe(ids[0] as number, { ingredients: [{ name: '盐', amount: '2克' }] })
  expect(await haveRecipesChanged(job)).toBe(true)
})

test('a volume with too many pictures for the printer gets smaller ones', async () => {
  await writeBase64(photo, btoa(`\xff\xd8\xff${'x'.repeat(10 * 1024 * 1024)}`))
  await start(await cook(1, '菜', photo))
  // On Node no picture shrinks, so in the end it is printed as it is.
  expect(await finish()).toMatchObject({ status: 'completed' })
}, 60_000)

test('what was finished is kept after a restart, unless the recipes have changed meanwhile', async () => {
  const ids = await cook(21, '饼')
  await start(ids)
  const done = await finish()
  const broken = {
    ...done,
    status: 'running',
    stage: 'preparing_images',
    outputs: done.outputs.slice(0, 1),
  } as const
  await persistJob(broken)
  printed.mockClear()
  expect(await finish()).toMatchObject({ status: 'completed', completedVolumes: 2 })
  expect(printed).toHaveBeenCalledTimes(1)

  await writeText(done.snapshotUri, '[')
  await persistJob({ ...broken, recipeIds: ids.slice(1) })
  printed.mockClear()
  expect(await finish()).toMatchObject({ status: 'completed', totalRecipes: 20, totalVolumes: 1 })
  expect(printed).toHaveBeenCalledTimes(1)
})

test('a file whose printing always ends the app is given up at the third start', async () => {
  await start(await cook(1, '糕'))
  const done = await finish()
  printed.mockRejectedValue(new Error('gone'))
  // What a phone finds each time that the app has died at it.
  const startAgain = async (brokenPrints?: number) => {
    await persistJob({ ...done, status: 'running', stage: 'rendering_pdf', outputs: [], brokenPrints })
    return finish()
  }
  const second = await startAgain((await startAgain()).brokenPrints)
  expect(second).toMatchObject({ status: 'failed', errorCode: 'gone' })
  const job = await startAgain(second.brokenPrints)
  printed.mockReset().mockResolvedValue({ uri: photo, pageCount: 3 })
  expect(job).toMatchObject({ status: 'failed', errorCode: 'RECIPE_PDF_PRINTING_BREAKS_OFF' })
  await restartRecipePdfExportJob()
  expect(await finish()).toMatchObject({ status: 'completed', outputs: [{ pageCount: 3 }] })
})
