import { afterEach, expect, test } from 'vitest'
import type { ChatRequest } from '../chat/chat'
import { playedLinks } from '../outsidePages/playedSites/playedSites'
import { callApi, startTestServer, type TestServer } from '../testing'

let server: TestServer
afterEach(() => server.close())

const TASKS = '/api/ai/recipe-video/tasks'

async function run(url: string, mode: string, more: { link?: object; body?: object } = {}) {
  const media = { kind: 'url', request: { url, ...more.link } }
  const { body } = await callApi(server, `POST ${TASKS}`, {
    body: { mode, media, text_prompt: 'Extract', ...more.body },
  })
  const address = `GET ${TASKS}/${body.task_id}`
  await expect.poll(async () => (await callApi(server, address)).body.status).not.toBe('running')
  const { status, error } = (await callApi(server, address)).body
  return status === 'failed' ? error : (await callApi(server, `${address}/result`)).body
}

test('a model reads a note’s pictures first, which it gets as data', async () => {
  const asked: ChatRequest[] = []
  server = await startTestServer({
    async answerChat(request) {
      asked.push(request)
      const content = request.useVision ? '盐 3克' : '{"recipes":[{"name":"葱油拌面"}]}'
      return { model: 'test', choices: [{ message: { role: 'assistant', content } }] }
    },
  })
  const notification = { expo_push_token: 'ExpoPushToken[1]', language: 'en', batch_id: '12', url: '/a' }
  const result = await run(playedLinks.xiaohongshuManyPictures, 'note', {
    body: { completion_notification: notification },
  })
  const [seen, read] = asked
  const pictures = JSON.stringify(seen?.messages).match(/"url":"data:image\/png;base64,iVBOR/g)
  expect(pictures).toHaveLength(12)
  expect(read?.messages[0]?.content).toMatch(/^Extract[\s\S]*小葱 100克[\s\S]*盐 3克$/)
  expect(result).toMatchObject({ ocrText: '盐 3克', recipe_content: expect.stringContaining('葱油拌面') })
  expect(server.pushes).toEqual([
    expect.objectContaining({
      to: 'ExpoPushToken[1]',
      body: '"葱油拌面" is ready. Open the app to review it.',
      data: { kind: 'recipe_import_completed', url: '/a', batchId: '12', recipeCount: 1 },
    }),
  ])
})

test('without a model the texts have to do, subtitles among them', async () => {
  server = await startTestServer()
  const { recipe_content, transcript } = await run(playedLinks.xiaohongshuVideo, 'page_video', {
    link: { subtitle_url: 'http://sns-subtitle-qc.xhscdn.com/1.srt' },
  })
  expect(transcript).toMatch(/^可乐鸡翅\n零失败/)
  expect(JSON.parse(recipe_content).recipes[0]).toMatchObject({ name: '可乐鸡翅' })
})

test.each([
  [playedLinks.xiaohongshuGone, 'note', '没有读到这篇小红书笔记'],
  ['https://www.example.org/soup.mp4', 'direct', '视频没有字幕和文字说明'],
])('%s fails with what to do', async (url, mode, message) => {
  server = await startTestServer()
  expect(await run(url, mode)).toContain(message)
})
