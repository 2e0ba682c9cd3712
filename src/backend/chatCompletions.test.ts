import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { passTimeUntil } from '../platform/clock.node'
import { type ChatMessage, type ChatOptions, fetchChatCompletions } from './chatCompletions'
import { type ScriptedReply, scriptBackEnd } from './scriptedBackEnd'

const TASKS = 'https://kitchen.example/api/ai/chat/tasks'
const COMPLETIONS = 'https://kitchen.example/api/ai/chat/completions'
const question: ChatMessage[] = [{ role: 'user', content: 'What to cook?' }]
const answer = (content: string) => ({ choices: [{ message: { content } }] })

const ask = (messages = question, options?: ChatOptions) =>
  passTimeUntil(fetchChatCompletions(messages, options))

beforeAll(() => vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://kitchen.example/'))
afterEach(() => vi.restoreAllMocks())

test('asks for a task with its defaults and gives the answer', async () => {
  const sent = scriptBackEnd([201, { task_id: 1, status: 'succeeded' }], [200, answer('Soup')])
  expect(await ask(question, { feature: 'plan_ai', includeCalories: false })).toBe('Soup')
  expect(sent[0]).toMatchObject({
    url: TASKS,
    headers: { 'Content-Type': 'application/json', 'X-App-Feature': 'plan_ai' },
  })
  expect(sent[0]?.headers['X-App-User-Id']).toMatch(/^[0-9a-f]{8}$/)
  expect(sent[0]?.body).toEqual({ messages: question, max_tokens: 4096, use_vision: false })
})

test.each([404, 405])('a back end without tasks (%i) is asked directly', async status => {
  const sent = scriptBackEnd([status], [200, answer('Soup')])
  const taskSession = { batchId: '12' }
  const options = { maxTokens: 100, useVision: true, includeCalories: true, taskSession }
  expect(await ask(question, options)).toBe('Soup')
  const { 'X-Import-Operation': operation, ...headers } = sent[0]?.headers ?? {}
  expect(operation).toBe('12:vision')
  expect(sent[1]).toEqual({ ...sent[0], url: COMPLETIONS, headers })
  expect(sent[1]?.body).toMatchObject({ max_tokens: 100, use_vision: true, include_calories: true })
})

test.each<[string, ScriptedReply[]]>([
  ['500: broken', [[500, 'broken']]],
  ['503: busy', [[404], [503, 'busy']]],
  ['no quota', [[404], [200, { error: { message: 'no quota' }, ...answer('Soup') }]]],
  ['AI 未返回有效内容', [[404], [200, answer('')]]],
  ['识别任务不存在或已过期', [[201, { task_id: 1, status: 'succeeded' }], [404]]],
])('fails with "%s"', async (message, replies) => {
  const sent = scriptBackEnd(...replies)
  await expect(ask()).rejects.toThrow(message)
  expect(sent).toHaveLength(replies.length)
})

test('the log shortens long texts and pictures, the request does not', async () => {
  vi.stubEnv('EXPO_PUBLIC_LOG_AI_REQUESTS', '1')
  const log = vi.spyOn(console, 'log').mockReturnValue()
  const text = 'x'.repeat(15_000)
  const url = `data:image/jpeg;base64,${'A'.repeat(500)}`
  const messages: ChatMessage[] = [
    { role: 'system', content: text },
    { role: 'user', content: [{ type: 'image_url', image_url: { url } }] },
  ]
  const sent = scriptBackEnd([404], [200, answer('Soup')])
  await ask(messages)
  expect(sent[1]?.body).toMatchObject({ messages })
  const [label, entry] = log.mock.lastCall ?? []
  expect(label).toBe('[aiClient] AI 请求 (后端代理)')
  expect(JSON.parse(entry)).toEqual({
    endpoint: COMPLETIONS,
    model: '(proxy)',
    max_tokens: 4096,
    messages: [
      { role: 'system', content: `${text.slice(0, 12_000)}…(共15000字)` },
      {
        role: 'user',
        content: [{ type: 'image_url', image_url: { url: `${url.slice(0, 120)}…(共${url.length}字)` } }],
      },
    ],
  })
})
