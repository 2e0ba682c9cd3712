import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { type RunningBackEnd, startBackEnd } from '../../backend/runningBackEnd'
import { passTime, passTimeUntil } from '../../platform/clock.node'
import { isImportServiceLimitError } from './serviceLimit'
import { extractRecipeVideoTask, type RecipeVideoTaskOptions } from './videoTask'

let server: RunningBackEnd
beforeAll(async () => {
  server = await startBackEnd()
})
afterAll(() => server.close())
beforeEach(() => {
  passTime(11 * 60_000)
  vi.mocked(fetch).mockClear()
})

const TASKS = '/api/ai/recipe-video/tasks'
const STORY = '今天做番茄炒蛋，食材：番茄 2个、鸡蛋 3个。做法：番茄切块，鸡蛋打散，一起翻炒均匀。'

const extract = (url: string, options: Partial<RecipeVideoTaskOptions> = {}) =>
  passTimeUntil(
    extractRecipeVideoTask(url, { mode: 'page_video', categories: [], textPrompt: '提取', ...options }),
  )
const sentBody = () => {
  const creation = vi.mocked(fetch).mock.calls.find(([url]) => String(url).endsWith(TASKS))
  return JSON.parse(String(creation?.[1]?.body))
}

test('a note that the phone could not read is read by the back end, from a short link', async () => {
  const stages: string[] = []
  const result = await extract('http://xhslink.com/a/noodles', {
    mode: 'note',
    onTaskStatus: ({ status, stage }) => stages.push(`${status} ${stage}`.trim()),
  })
  const { media, ...body } = sentBody()
  expect(media).toEqual({
    kind: 'url',
    request: { url: expect.stringMatching(/^https:\/\/www\.xiaohongshu\.com\/discovery\/item\//) },
  })
  expect(body).toEqual({
    batch_id: expect.stringMatching(/^\d+-[\da-z]+$/),
    mode: 'note',
    text_prompt: '提取',
    max_tokens: 4096,
  })
  expect(server.requestsTo('/api/import/v2/capabilities')).toBe(0)
  expect(result.imageUrls).toHaveLength(3)
  expect(JSON.parse(result.recipeContent ?? '').recipes[0]).toMatchObject({ name: '葱油拌面' })
  expect(stages.at(-1)).toBe('succeeded')
})

test.each<[string, string, Partial<RecipeVideoTaskOptions>, object]>([
  [
    'of Douyin with the video that was captured',
    'https://www.douyin.com/video/7301234567890123456',
    { videoUrl: 'https://v26.douyinvod.com/1.mp4', pageText: STORY },
    { kind: 'artifact', request: { platform: 'douyin', artifact_source: 'client_webview' } },
  ],
  [
    'of Bilibili with its subtitles',
    'https://b23.tv/chicken',
    { subtitleText: STORY, includeCalories: true },
    {
      kind: 'artifact',
      request: {
        source_url: 'https://www.bilibili.com/video/BV1xx411c7mD/?p=1',
        platform: 'bilibili',
        artifact_source: 'client_api',
        artifacts: { subtitle_text: STORY },
      },
    },
  ],
  [
    'of another site as the link alone',
    'https://www.example.org/1.mp4',
    { videoUrl: 'https://www.example.org/1.mp4', descriptionText: 'not sent', sourcePrefix: STORY },
    {
      kind: 'url',
      request: { url: 'https://www.example.org/1.mp4', video_url: 'https://www.example.org/1.mp4' },
    },
  ],
])('a video %s is handed over', async (_, url, options, media) => {
  const { recipeContent, combined } = await extract(url, options)
  expect(combined).toBe(STORY)
  expect(recipeContent).toContain('番茄炒蛋')
  expect(sentBody()).toMatchObject({ media })
  expect(sentBody().include_calories).toBe(options.includeCalories)
})

test('Bilibili without material is refused before anything is sent', async () => {
  await expect(extract('https://www.bilibili.com/video/BV1xx411c7mD/')).rejects.toThrow(
    'Bilibili 导入需要启用客户端产物服务',
  )
  server.fail('GET /api/import/v2/capabilities', { status: 503 })
  await expect(
    extract('https://www.bilibili.com/video/BV1xx411c7mD/', { subtitleText: STORY }),
  ).rejects.toThrow('Bilibili 导入需要启用客户端产物服务')
  expect(server.requestsTo(TASKS)).toBe(0)
})

test('a video that tells nothing says what to do', async () => {
  await expect(extract('https://www.example.org/1.mp4', { mode: 'direct' })).rejects.toThrow(
    '请复制视频的文案',
  )
})

test('a busy back end tells how long to wait', async () => {
  server.fail(`POST ${TASKS}`, { status: 429, code: 'video_rate', retryAfterSeconds: 30 })
  const error = await extract('https://www.example.org/1.mp4').catch(error => error)
  expect(isImportServiceLimitError(error)).toBe(true)
  expect(error).toMatchObject({ retryAfterSeconds: 30, code: 'video_rate' })
})
