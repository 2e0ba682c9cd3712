import { afterEach, beforeEach, expect, test } from 'vitest'
import { passTimeUntil } from '../platform/clock.node'
import { phone } from '../platform/testPhone.node'
import { type ChatOptions, fetchChatCompletions } from './chatCompletions'
import { requestBackEnd } from './request'
import { type RunningBackEnd, startBackEnd } from './runningBackEnd'
import { flushUserBehaviorEvents, trackScreenView } from './usageEvents'

// The app's calls without an account, over real HTTP.

const answerChat = async () => ({
  model: 'test',
  choices: [{ message: { role: 'assistant' as const, content: 'Soup' } }],
})
const ask = (options?: ChatOptions) =>
  passTimeUntil(fetchChatCompletions([{ role: 'user', content: 'What to cook?' }], options))

let backEnd: RunningBackEnd
beforeEach(async () => {
  backEnd = await startBackEnd({ answerChat })
})
afterEach(() => backEnd.close())

test('an answer arrives in spite of a busy and broken line', async () => {
  backEnd.fail('POST /api/ai/chat/tasks', { status: 503 })
  backEnd.fail('POST /api/ai/chat/tasks', { cut: 'after' })
  backEnd.fail('GET /api/ai/chat/tasks/*', { status: 429, retryAfterSeconds: 1 })
  backEnd.fail('GET /api/ai/chat/tasks/*/result', { cut: 'before' })
  expect(await ask({ taskSession: { batchId: '12' } })).toBe('Soup')
})

test('a back end that goes away during a task finishes it when it is back', async () => {
  let stopped = false
  const onAccepted = async () => {
    stopped = true
    await backEnd.stop()
    setTimeout(() => backEnd.start(), 50)
  }
  expect(await ask({ taskSession: { batchId: '12', onAccepted } })).toBe('Soup')
  expect(stopped).toBe(true)
})

test('a lost task is told as expired', async () => {
  const onAccepted = () => backEnd.loseTasks()
  await expect(ask({ taskSession: { batchId: '12', onAccepted } })).rejects.toMatchObject({ kind: 'expired' })
})

test('a back end without tasks answers directly', async () => {
  backEnd.fail('POST /api/ai/chat/tasks', { status: 404 })
  expect(await ask()).toBe('Soup')
})

test('usage events wait for a back end that takes them', async () => {
  const queue = () => JSON.parse(phone.values.get('user_behavior_pending_upload_v1') ?? '[]').length
  backEnd.fail('POST /api/analytics/user-behavior/events', { status: 503 })
  await trackScreenView('/plan')
  await flushUserBehaviorEvents()
  expect(queue()).toBe(1)
  await flushUserBehaviorEvents()
  await expect.poll(queue).toBe(0)
})

test('a back end that stays silent is given up in the end', async () => {
  let wakeUp = () => {}
  const asleep = new Promise<void>(resolve => {
    wakeUp = resolve
  })
  backEnd.fail('GET /api/auth/me', { meanwhile: () => asleep })
  await expect(requestBackEnd('/api/auth/me', { timeLimitMs: 50 })).rejects.toThrow('timeout')
  wakeUp()
})
