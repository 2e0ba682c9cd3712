/*
 * Checks findPantryAiPairs against a scripted back end: how it splits the names into requests,
 * which items of an answer it keeps, and when it fails or asks nothing at all. Each test scripts
 * the model's answers first and then makes the call; the list that answerWith returns shows what
 * was sent.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { type ScriptedReply, scriptBackEnd } from '../../backend/scriptedBackEnd'
import { findPantryAiPairs } from './ingredientPairs'

// Set once for the whole file: restoreAllMocks below resets spies but leaves stubbed environment
// variables in place.
vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://kitchen.example')
afterEach(() => vi.restoreAllMocks())

/** Lets the model say this to one request after the other. */
const answerWith = (...answers: string[]) =>
  scriptBackEnd(
    ...answers.flatMap((content, id): ScriptedReply[] => [
      [201, { task_id: id, status: 'succeeded' }],
      [200, { choices: [{ message: { content } }] }],
    ]),
  )
/**
 * A signal that nobody can abort, as its controller is dropped at once.
 */
const wanted = () => new AbortController().signal

// The 250 names make batches of 100, 100 and 50. In the first answer the second 菜0 loses to the
// first, and 菜249 is dropped because that batch holds only 菜0 to 菜99. The third batch does hold
// 菜249, so its prep pair counts. The fenced empty list in between adds nothing.
test('asks for a hundred names at a time and takes a pair once', async () => {
  const required = Array.from({ length: 250 }, (_, index) => `菜${index}`)
  const pair = (name: string, type = 'confirm') => ['鸡肉', name, type]
  const sent = answerWith(
    JSON.stringify([pair('菜0'), pair('菜0', 'make'), pair('菜249')]),
    '```json\n[]\n```',
    JSON.stringify([pair('菜249', 'prep')]),
  )
  expect(await findPantryAiPairs(['鸡肉', '盐'], required, wanted())).toEqual([
    { owned: '鸡肉', required: '菜0' },
    { owned: '鸡肉', required: '菜249', preparation: 'prep' },
  ])
  const requests = sent
    .filter(({ body }) => body)
    .map(({ body }) => body as { messages: { content: string }[] })
  const asked = requests.map(({ messages }) => JSON.parse(messages[1]?.content ?? ''))
  expect(asked.map(({ owned, required: names }) => [owned, names.length])).toEqual([
    [['鸡肉', '盐'], 100],
    [['鸡肉', '盐'], 100],
    [['鸡肉', '盐'], 50],
  ])
})

test('takes only what keeps to the form and to the names', async () => {
  // Only the first item passes. The others fail in turn on too few parts, too many parts, an
  // unknown type, an ingredient not asked for, a food not at home, a name paired with itself, and
  // not being a list.
  const items = [
    ['鸡肉', '鸡腿', 'make'],
    ['鸡肉', '鸡翅'],
    ['鸡肉', '鸡翅', 'prep', ''],
    ['鸡肉', '鸡翅', 'maybe'],
    ['鸡肉', '鸡爪', 'prep'],
    ['鸭肉', '鸡腿', 'prep'],
    ['鸡翅', '鸡翅', 'confirm'],
    null,
  ]
  answerWith(JSON.stringify(items))
  expect(await findPantryAiPairs(['鸡肉', '鸡翅'], ['鸡腿', '鸡翅'], wanted())).toEqual([
    { owned: '鸡肉', required: '鸡腿', preparation: 'make' },
  ])
})

test('an answer without a list fails, and nobody asks on for a user who has gone', async () => {
  answerWith('{"pairs":[]}')
  await expect(findPantryAiPairs(['鸡肉'], ['鸡腿'], wanted())).rejects.toThrow('Invalid AI response')
  // No replies are scripted, and the last expectation covers both calls: an aborted signal stops
  // before the first request, and an empty pantry returns before the loop.
  const sent = answerWith()
  await expect(findPantryAiPairs(['鸡肉'], ['鸡腿'], AbortSignal.abort())).rejects.toThrow('Cancelled')
  expect(await findPantryAiPairs([], ['鸡腿'], wanted())).toEqual([])
  expect(sent).toEqual([])
})
