import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { readJson } from '../http'
import { askLanguageModel } from './languageModel'

interface Answer {
  status?: number
  body: unknown
  /** What happens before it comes. */
  meanwhile?: () => Promise<void>
}

/** What the stand-in for a model answers, one after the other, and what it was asked. */
let answers: Answer[]
let requests: Record<string, unknown>[]
const model = createServer(async (request, response) => {
  requests.push(await readJson(request, 100_000))
  const { status = 200, body, meanwhile }: Answer = answers.shift() ?? { status: 500, body: {} }
  await meanwhile?.()
  response.writeHead(status).end(JSON.stringify(body))
})
beforeAll(() => new Promise<void>(started => model.listen(0, '127.0.0.1', started)))
afterAll(() => model.close())
beforeEach(() => {
  requests = []
  vi.spyOn(console, 'error').mockImplementation(() => {})
})

const say = (content: string, finish_reason = 'stop') => ({
  body: { choices: [{ message: { content }, finish_reason }] },
})
const refuse = (status: number, message: string) => ({ status, body: { error: { message } } })

function createAsk() {
  const { port } = model.address() as AddressInfo
  const answer = askLanguageModel({ address: `http://127.0.0.1:${port}`, model: 'm' })
  return async (feature = '') => {
    const request = { feature, messages: [], maxTokens: 12_288, useVision: false }
    return (await answer(request, new AbortController().signal)).choices[0]?.message.content
  }
}

function ask(...replies: Answer[]) {
  answers = replies
  return createAsk()()
}

test.each([
  ['thoughts', 'Perhaps {}?</think>\n今天天气真好', '今天天气真好'],
  ['words and a fence', 'Sure!\n```json\n{"recipes": []}\n```\nEnjoy {this}.', '{"recipes":[]}'],
  ['single quotes and a comma too many', "{'steps': ['don\\'t stir',]}", '{"steps":["don\'t stir"]}'],
  ['a line break within a text', '{"steps": ["切\n炒"]}', '{"steps":["切\\n炒"]}'],
  ['no JSON, but text from pictures', '[图1]\n用料：{盐}\n[图2]', '[图1]\n用料：{盐}\n[图2]'],
  ['brackets without end', '['.repeat(100_000), '['.repeat(100_000)],
])('an answer with %s is told without them', async (_, said, told) => {
  expect(await ask(say(said))).toBe(told)
})

test('a model at home is asked one question after the other, a plan before the imports that wait', async () => {
  let asked = 0
  const thinks = async () => {
    await new Promise(thought => setTimeout(thought, 50))
    asked = requests.length
  }
  answers = [{ ...say('一'), meanwhile: thinks }, say('二'), say('三'), say('四')]
  const askHome = createAsk()
  const questions = ['recipe_import_text', 'recipe_import_text', 'recipe_import_vision', 'plan_ai']
  expect(await Promise.all(questions.map(askHome))).toEqual(['二', '三', '四', '一'])
  expect(asked).toBe(1)
})

test.each([
  ['Invalid max_tokens value, the valid range of max_tokens is [1, 8192]', 8192],
  ["Unsupported parameter: 'max_tokens' is not supported. Use 'max_completion_tokens' instead.", undefined],
])('a model that says 「%s」 is asked again with %s', async (refusal, limit) => {
  expect(await ask(refuse(400, refusal), say('好'))).toBe('好')
  expect(requests.map(({ max_tokens }) => max_tokens)).toEqual([12_288, limit])
})

test.each<[string, Answer, string]>([
  ['a wrong key', refuse(401, 'Incorrect API key provided'), '请检查服务器的设置'],
  ['an empty account', refuse(429, 'insufficient_quota'), '余额已用完'],
  ['a model without eyes', refuse(400, 'unknown variant `image_url`, expected `text`'), '能看图的语言模型'],
  ['an answer that breaks off', say('{"recipes":[{"name":"红', 'length'), '没有把回答写完'],
])('%s is told as what it is', async (_, answer, message) => {
  await expect(ask(answer)).rejects.toThrow(message)
})
