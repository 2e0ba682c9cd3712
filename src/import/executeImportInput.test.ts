import { afterEach, expect, test, vi } from 'vitest'
import type { AnswerChat } from '../../server/chat/chat'
import { type RunningBackEnd, startBackEnd } from '../backend/runningBackEnd'
import { passTimeUntil } from '../platform/clock.node'
import { cacheDirectory, writeBase64 } from '../platform/files'
import { executeRecipeImportInput, type ImportExecutionOptions } from './executeImportInput'
import type { RecipeImportInput } from './importInput'

let server: RunningBackEnd
afterEach(() => server.close())

const execute = (input: RecipeImportInput, options?: ImportExecutionOptions) =>
  passTimeUntil(executeRecipeImportInput(input, options))

async function pickPhotos(): Promise<RecipeImportInput> {
  const images = ['a', 'b', 'c'].map((id, order) => ({ id, localUri: `${cacheDirectory()}${id}.jpg`, order }))
  for (const { localUri } of images) await writeBase64(localUri, btoa('\xff\xd8\xff'))
  return { kind: 'manual', text: ' 奶奶的 ', images }
}

const choosing =
  (imageIndex: number): AnswerChat =>
  async () => ({
    model: 'test',
    choices: [
      {
        message: { role: 'assistant', content: JSON.stringify({ name: '红烧肉', image_index: imageIndex }) },
      },
    ],
  })

/** How often photos were taken back from the back end since the last time of asking. */
function removals(): number {
  const { mock, mockClear } = vi.mocked(fetch)
  const count = mock.calls.filter(([, request]) => request?.method === 'DELETE').length
  mockClear()
  return count
}

test('a recipe read from photos shows the user’s own one, and the back end keeps none', async () => {
  server = await startBackEnd({ answerChat: choosing(3) })
  const input = await pickPhotos()
  const reports: unknown[] = []
  const recipes = await execute(input, { onProgress: (...report) => reports.push(report) })
  expect(recipes).toMatchObject([{ name: '红烧肉', image: `${cacheDirectory()}c.jpg` }])
  expect(reports).toEqual([
    ['正在准备并上传图片…', 25],
    ['正在识别图片…', 55],
  ])
  expect(removals()).toBe(1)
})

test('without a model, photos say what is missing and are taken back, and a text is read all the same', async () => {
  server = await startBackEnd()
  await expect(execute(await pickPhotos())).rejects.toThrow('语言模型')
  expect(removals()).toBe(1)
  const text = '番茄炒蛋\n食材：番茄2个、鸡蛋3个\n做法：\n1. 切块\n2. 炒熟'
  expect(await execute({ kind: 'manual', text, images: [] })).toMatchObject([{ name: '番茄炒蛋' }])
  await expect(execute({ kind: 'manual', text: ' ', images: [] })).rejects.toThrow(
    'RECIPE_IMPORT_INPUT_EMPTY',
  )
})

test('a cancelled import ends as one and takes its photos back', async () => {
  const cancelling = new AbortController()
  server = await startBackEnd({
    answerChat: async () => {
      cancelling.abort()
      return new Promise(() => {})
    },
  })
  const cancelled = execute(await pickPhotos(), { signal: cancelling.signal })
  await expect(cancelled).rejects.toThrow('Recipe import cancelled')
  expect(removals()).toBe(1)
  const again = execute({ kind: 'manual', text: '汤', images: [] }, { signal: cancelling.signal })
  await expect(again).rejects.toMatchObject({ name: 'AbortError' })
})
