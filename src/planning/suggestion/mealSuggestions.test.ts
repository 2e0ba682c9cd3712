/*
 * Follows suggestMealPlansWithAI from the request it sends to the plan it returns, mostly against
 * scripted replies. A test sets the answer of the model with answerWith, calls the function, and
 * inspects the plan or the requests that were recorded. Unusable answers and a failed network end
 * in null, while exceeded limits are thrown and checked as the text a user would read.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { startBackEnd } from '../../backend/runningBackEnd'
import { scriptBackEnd } from '../../backend/scriptedBackEnd'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { translators } from '../../frame/texts'
import { failureText } from '../../frame/texts/failureText'
import { passTimeUntil } from '../../platform/clock.node'
import { suggestMealPlansWithAI } from './mealSuggestions'
import { extractJsonObject } from './suggestionAnswer'

// Holds for all tests here, as restoreAllMocks brings back spied functions but not stubbed
// environment variables.
vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://kitchen.example')
afterEach(() => vi.restoreAllMocks())

const DATE = '2025-03-05'
const dish = (id: number, name = `菜${id}`, ingredient = '土豆') => ({
  id,
  name,
  category: '家常菜',
  ingredients: [{ name: ingredient, amount: '2个' }],
})
/**
 * Ids 1 to 250: two written out, then 248 counted up from 3. That is more than the 200 which a
 * request lists.
 */
const recipes = [
  dish(1),
  dish(2, '凉拌黄瓜', '芫荽'),
  ...Array.from({ length: 248 }, (_, index) => dish(index + 3)),
]
const [breakfast, lunch, dinner] = DEFAULT_MEAL_SETTINGS as [Meal, Meal, Meal]
type Meal = (typeof DEFAULT_MEAL_SETTINGS)[number]
/**
 * Lunch is switched off, and the ban on 香菜 hits recipe 2 through its ingredient 芫荽.
 */
const wish = {
  dates: [DATE],
  mealSettings: [breakfast, { ...lunch, enabled: false }, dinner],
  recipes,
  userPrompt: '补充要求：不吃香菜；想吃土豆',
}

/** Lets the model say this. */
const answerWith = (content: string) =>
  scriptBackEnd([201, { task_id: 1, status: 'succeeded' }], [200, { choices: [{ message: { content } }] }])

// There are 200 lines although recipe 2 is missing, so forbidden recipes are taken out before the
// list is cut.
test('the model hears of the days, the enabled meals, the newest 200 recipes and the wishes', async () => {
  const sent = answerWith('{"plans":{}}')
  await suggestMealPlansWithAI(wish)
  const [request] = sent.map(({ body }) => body as { messages: { content: string }[]; max_tokens: number })
  const text = request?.messages[0]?.content ?? ''
  expect(request?.max_tokens).toBe(4096)
  expect(text).toContain('\n\n【餐次列表】\n- breakfast（早餐）\n- dinner（晚餐）\n\n')
  expect(text).toContain('{"plans":{"2025-03-05":{"breakfast":[],"dinner":[]}}}')
  expect(text).toContain('\n- id:1 菜1 [家常菜] 食材:土豆 2个\n')
  expect(text.match(/^- id:/gm)).toHaveLength(200)
  expect(text).not.toContain('凉拌黄瓜')
  expect(text).toMatch(/\n\n【用户需求】\n补充要求：不吃香菜；想吃土豆$/)
})

// 2 and 5 were never seen and come first. The others follow by their last mention: in 3, 1, 4, 3
// that of dish 3 is the latest, so it ends the list. Recipe 2 may appear because this wish forbids
// nothing.
test('dishes that were planned or suggested before are listed last', async () => {
  const sent = answerWith('{"plans":{}}')
  await suggestMealPlansWithAI({ ...wish, recipes: recipes.slice(0, 5), userPrompt: '', seen: [3, 1, 4, 3] })
  expect(JSON.stringify(sent[0]?.body).match(/(?<=- id:)\d+/g)).toEqual(['2', '5', '1', '4', '3'])
})

// Each row holds a name, the answer for the day, and the ids expected at breakfast and dinner.
// "3份" is read as 3, while 999 is unknown and 2 forbidden. Recipe 250 is accepted though the
// request did not list it. Meals may go by their names, but the disabled lunch and the unknown 夜宵
// are dropped.
test.each([
  ['ids as texts, unknown and forbidden ones', '{"breakfast":["3份",4,999,2,null,"x"]}', [3, 4], []],
  ['a recipe too old to be listed', '{"dinner":[250]}', [], [250]],
  ['meals by their names', '{"早餐":[1]," Dinner（晚餐）":[3],"lunch":[4],"夜宵":[5]}', [1], [3]],
  ['a dish twice in a meal', '{"breakfast":[3,"3",4]}', [3, 4], []],
  ['no list in a meal', '{"breakfast":{"id":1},"dinner":3}', [], []],
])('an answer with %s', async (_, day, atBreakfast, atDinner) => {
  // Puts talk and a code fence around the plan, braces and an escaped quote into a string, and
  // another pair of braces behind it. Only counting braces outside strings finds the right end.
  answerWith(
    `好的：\n\`\`\`json\n{"note":"}{\\"","plans":{"${DATE}":${day},"2025-03-06":null}}\n\`\`\`\n{祝好胃口}`,
  )
  expect(await suggestMealPlansWithAI(wish)).toEqual({ [DATE]: { breakfast: atBreakfast, dinner: atDinner } })
})

// In turn: no object at all, one that is cut off, a list where the plans should be an object, and
// a key without quotes.
test.each(['今天没有灵感', '{"plans":{"2025', '{"plans":[]}', '{plans:{}}'])(
  'an answer like %s is no plan',
  async content => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    answerWith(content)
    expect(await suggestMealPlansWithAI(wish)).toBeNull()
    expect(warn).toHaveBeenCalledWith('[planAI]', expect.any(Error))
  },
)

test('without a service there is no plan, and without anything to plan no request', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  scriptBackEnd(new Error('Network request failed'))
  expect(await suggestMealPlansWithAI(wish)).toBeNull()

  const sent = answerWith('{}')
  // Without a date, a recipe or an enabled meal the result is null before anything is sent, so the
  // record stays empty.
  const nothing = [{ dates: [] }, { recipes: [] }, { mealSettings: [{ ...lunch, enabled: false }] }]
  for (const missing of nothing) expect(await suggestMealPlansWithAI({ ...wish, ...missing })).toBeNull()
  expect(sent).toEqual([])
})

test('whoever asks too much is told so', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  // Removes stubbed globals that earlier tests may have left, which the afterEach does not do,
  // before a real back end is started. With 0 questions a day, the first one is already too many.
  vi.unstubAllGlobals()
  const answerChat = async () => ({ model: '', choices: [] })
  const backEnd = await startBackEnd({ answerChat, questionsADay: 0 })
  const tell = () =>
    passTimeUntil(suggestMealPlansWithAI(wish).catch(error => failureText(translators.en, error)))
  expect(await tell()).toBe('The AI has answered all it may today. Please try again tomorrow.')
  await backEnd.close()
  scriptBackEnd([429, { detail: '请求过于频繁，请过一会儿再试' }, { 'Retry-After': '30' }])
  expect(await tell()).toBe('Too many requests in a short time. Try again in a minute.')
})

// The timeout is part of the test: 100,000 escaped quotes in a string that never closes must not
// make the search crawl. In the second text the last brace closes only the inner object, as the
// one in quotes does not count.
test('an object that never ends is none, however long it is', { timeout: 4000 }, () => {
  expect(extractJsonObject(`{"${'\\"'.repeat(100_000)}\\`)).toBeNull()
  expect(extractJsonObject('{"a":{"b":"}"}')).toBeNull()
  expect(extractJsonObject('{"a":"}}')).toBeNull()
})
