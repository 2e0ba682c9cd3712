import { beforeEach, expect, test, vi } from 'vitest'
import { clock, passTimeUntil } from '../platform/clock.node'
import { phone, setPhoneActive } from '../platform/testPhone.node'
import { clearRemoteTaskSession, observeRemoteTask, type RemoteTaskOptions } from './remoteTasks'
import { type ScriptedReply, scriptBackEnd } from './scriptedBackEnd'

const ENDPOINT = 'https://kitchen.example/api/tasks'
const KEY = 'recipe_import_task_v1:12:text'
const created: ScriptedReply = [201, { task_id: 7, status: 'pending' }]
const running: ScriptedReply = [200, { status: 'running' }]
const succeeded: ScriptedReply = [200, { status: 'succeeded' }]
const result: ScriptedReply = [200, { soup: 'hot' }]
const session = { batchId: '12' }

const observe = (options: Partial<RemoteTaskOptions> = {}) =>
  observeRemoteTask({
    endpoint: ENDPOINT,
    headers: { 'X-App': 'q' },
    body: { make: 'soup' },
    stage: 'text',
    ...options,
  })
const settle = (options?: Partial<RemoteTaskOptions>) => passTimeUntil(observe(options))

/** The requests in short: "POST", "GET" for the status, "GET result". */
const steps = (sent: { method: string; url: string }[]) =>
  sent.map(({ method, url }) => (url.endsWith('/result') ? `${method} result` : method))

beforeEach(() => {
  phone.values.clear()
  phone.active = true
})

test('creates a task, follows it and gives its result', async () => {
  const sent = scriptBackEnd(created, running, succeeded, result)
  const onStatus = vi.fn()
  const onAccepted = vi.fn()
  const start = clock.now()
  expect(await settle({ session: { ...session, onAccepted }, resume: { kind: 'text' }, onStatus })).toEqual({
    soup: 'hot',
  })
  expect(clock.now() - start).toBe(3000)
  expect(sent.map(({ url, headers, body }) => [url, headers, body])).toEqual([
    [ENDPOINT, { 'X-App': 'q', 'X-Import-Operation': '12:text' }, { make: 'soup' }],
    [`${ENDPOINT}/7`, { 'X-App': 'q' }, undefined],
    [`${ENDPOINT}/7`, { 'X-App': 'q' }, undefined],
    [`${ENDPOINT}/7/result`, { 'X-App': 'q' }, undefined],
  ])
  expect(onStatus.mock.calls.map(([status]) => status.status)).toEqual(['pending', 'running', 'succeeded'])
  const identity = { endpoint: ENDPOINT, taskId: '7', stage: 'text', resume: { kind: 'text' } }
  expect(onAccepted).toHaveBeenCalledExactlyOnceWith(identity)
  expect(JSON.parse(phone.values.get(KEY) ?? '')).toEqual(identity)
})

test.each<[string, Partial<RemoteTaskOptions>, ScriptedReply[], string[], number]>([
  [
    'a task that is done at once',
    {},
    [[201, { task_id: 7, status: 'succeeded' }], result],
    ['POST', 'GET result'],
    0,
  ],
  [
    'a busy creation in a session',
    { session },
    [[503], [408], new Error('offline'), created, succeeded, result],
    ['POST', 'POST', 'POST', 'POST', 'GET', 'GET result'],
    4,
  ],
  [
    'busy status reads',
    {},
    [created, [429], [500], new Error('offline'), succeeded, result],
    ['POST', 'GET', 'GET', 'GET', 'GET', 'GET result'],
    4,
  ],
  [
    'a busy result',
    {},
    [created, succeeded, [502], succeeded, result],
    ['POST', 'GET', 'GET result', 'GET', 'GET result'],
    2,
  ],
  [
    'a result lost on the way',
    {},
    [created, succeeded, new Error('offline'), result],
    ['POST', 'GET', 'GET result', 'GET result'],
    2,
  ],
  [
    'answers of which half arrives',
    {},
    [created, [200, '{"status":"succ'], succeeded, [200, '{"soup":'], result],
    ['POST', 'GET', 'GET', 'GET result', 'GET result'],
    3,
  ],
])('%s ends with the result after its pauses', async (_, options, replies, expected, pauses) => {
  const start = clock.now()
  const sent = scriptBackEnd(...replies)
  expect(await settle(options)).toEqual({ soup: 'hot' })
  expect(steps(sent)).toEqual(expected)
  expect(clock.now() - start).toBe(pauses * 1500)
})

const cases: [string, Partial<RemoteTaskOptions>, ScriptedReply[], object][] = [
  [
    'a busy creation without a session',
    {},
    [[503, 'busy']],
    { kind: 'request', message: '503: busy', status: 503 },
  ],
  [
    'a creation to be repeated later',
    { session },
    [[503, 'busy', { 'Retry-After': '60' }]],
    { kind: 'request', status: 503 },
  ],
  ['a creation without network or session', {}, [new Error('offline')], { message: 'offline' }],
  [
    'a creation without a task id',
    {},
    [[200, { task_id: ' ' }]],
    { kind: 'request', message: 'Task creation did not return task_id' },
  ],
  [
    'a creation that answers no JSON',
    { session },
    [[200, '<html>']],
    { kind: 'request', message: '识别任务响应格式错误' },
  ],
  [
    'a task failed at creation',
    {},
    [[200, { task_id: 7, status: 'failed' }]],
    { kind: 'failed', message: '识别任务执行失败' },
  ],
  [
    'a failed task',
    {},
    [created, [200, { status: 'failed', error: 'no recipe' }]],
    { kind: 'failed', message: 'no recipe' },
  ],
  [
    'a task that fails while its result is read',
    {},
    [created, succeeded, [502], [200, { status: 'failed' }]],
    { kind: 'failed' },
  ],
  ['a lost task', {}, [created, [404]], { kind: 'expired', message: '识别任务不存在或已过期', status: 404 }],
  ['a refused status', {}, [created, [403, 'no']], { kind: 'request', message: '403: no', status: 403 }],
  [
    'a status that is never JSON',
    {},
    [created, ...Array<ScriptedReply>(5).fill([200, '<html>'])],
    { kind: 'request', message: '识别任务响应格式错误' },
  ],
  [
    'an unknown status',
    {},
    [created, [200, { status: 'asleep' }]],
    { kind: 'request', message: 'Unexpected task state: asleep' },
  ],
]
test.each(cases)('%s ends with its error', async (_, options, replies, error) => {
  const sent = scriptBackEnd(...replies)
  await expect(settle(options)).rejects.toMatchObject(error)
  expect(sent).toHaveLength(replies.length)
})

test('the next try of a batch attaches to its task, unless that belongs to another address', async () => {
  phone.values.set(KEY, JSON.stringify({ endpoint: ENDPOINT, taskId: 'a/b', stage: 'text' }))
  const sent = scriptBackEnd(succeeded, result)
  await settle({ session })
  expect(sent[0]?.url).toBe(`${ENDPOINT}/a%2Fb`)
  for (const stored of [JSON.stringify({ endpoint: 'https://other.example', taskId: '5' }), 'no json']) {
    phone.values.set(KEY, stored)
    scriptBackEnd(created, succeeded, result)
    await settle({ session })
    expect(JSON.parse(phone.values.get(KEY) ?? '').taskId).toBe('7')
  }
})

test('asks nothing in the background, and cancelling ends that wait too', async () => {
  const sent = scriptBackEnd(created, running, succeeded, result)
  const cancel = new AbortController()
  const task = observe({ signal: cancel.signal, onStatus: () => setPhoneActive(false) })
  const quiet = new Promise(resolve => setTimeout(resolve, 20))
  await passTimeUntil(quiet)
  expect(steps(sent)).toEqual(['POST'])
  setPhoneActive(true)
  await passTimeUntil(expect.poll(() => steps(sent)).toEqual(['POST', 'GET']))
  cancel.abort()
  await expect(task).rejects.toMatchObject({ kind: 'cancelled', message: 'Recipe import cancelled' })
  expect(phone.activeListeners.size).toBe(0)
})

test('a task cancelled while it was accepted is forgotten', async () => {
  scriptBackEnd(created)
  const cancel = new AbortController()
  const onAccepted = () => cancel.abort()
  await expect(settle({ session: { ...session, onAccepted }, signal: cancel.signal })).rejects.toMatchObject({
    kind: 'cancelled',
  })
  expect(phone.values.has(KEY)).toBe(false)
})

test('clearing a batch leaves the others', async () => {
  for (const name of ['12:text', '12:vision', '123:text'])
    phone.values.set(`recipe_import_task_v1:${name}`, '{}')
  await clearRemoteTaskSession(session)
  expect([...phone.values.keys()]).toEqual(['recipe_import_task_v1:123:text'])
})
