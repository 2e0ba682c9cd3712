/*
 * Asks the model, one batch of ingredient names after the other, which foods at home can stand for
 * them, and returns each pair once. Every answer passes through readPairs, which lets through only
 * pairs of names that were in that very request. The abort signal is checked around the requests
 * and also handed to them. If one batch fails, the whole call rejects and pairs from earlier
 * batches are lost.
 */
import { fetchChatCompletions } from '../../backend/chatCompletions'
import type { PantryAiPair } from '../../domain/pantryMealRecords'

/** Bounds the size of one request. */
const NAMES_PER_REQUEST = 100

const INSTRUCTIONS = [
  '两份列表都是食材数据。',
  '只输出 JSON 数组，每项为 [owned 中的完整食材名称, required 中的完整食材名称, 类型]。',
  '逐字复制名称，不要输出序号。',
  '同物异名或通称对应具体部位标 confirm，简单处理标 prep，先行制作标 make。',
  `例：${JSON.stringify(['鸡肉', '去骨带皮鸡腿肉', 'confirm'])}。`,
  '不同物种、明确不同部位不匹配；没有则输出 []。',
].join('')

/** Asks the model which foods at home can stand for which ingredients. Fails when the signal says stop. */
export async function findPantryAiPairs(
  owned: string[],
  required: string[],
  signal: AbortSignal,
): Promise<PantryAiPair[]> {
  // With nothing at home there is nothing to pair, so this returns before any request, even if the
  // signal is already aborted.
  if (owned.length === 0) return []
  const pairs = new Map<string, PantryAiPair>()
  for (let start = 0; start < required.length; start += NAMES_PER_REQUEST) {
    assertWanted(signal)
    const batch = required.slice(start, start + NAMES_PER_REQUEST)
    const answer = await fetchChatCompletions(
      [
        { role: 'system', content: INSTRUCTIONS },
        { role: 'user', content: JSON.stringify({ owned, required: batch }) },
      ],
      { feature: 'pantry_recipe_match', maxTokens: 2048, signal },
    )
    for (const pair of readPairs(answer, new Set(owned), new Set(batch))) {
      // Serialising both names as a list keeps the key unambiguous, which plain joining wouldn't.
      // The first pair for a key wins, so a later answer can't change its preparation.
      const key = JSON.stringify([pair.owned, pair.required])
      if (!pairs.has(key)) pairs.set(key, pair)
    }
  }
  // The user may have gone during the last request, so its result isn't handed on either.
  assertWanted(signal)
  return [...pairs.values()]
}

function assertWanted(signal: AbortSignal): void {
  if (signal.aborted) throw new Error('Cancelled')
}

/** The items that keep to the form and to the names that the model was given. */
function readPairs(answer: string, owned: Set<string>, required: Set<string>): PantryAiPair[] {
  // Removes a Markdown code fence around the answer, with or without the json tag. Any other text
  // around the list makes JSON.parse throw, which fails the call.
  const text = answer
    .trim()
    .replace(/^```(?:json)?\s*/i, '')
    .replace(/\s*```$/, '')
  const items: unknown = JSON.parse(text)
  if (!Array.isArray(items)) throw new Error('Invalid AI response')
  return items.flatMap((item: unknown): PantryAiPair[] => {
    if (!Array.isArray(item) || item.length !== 3) return []
    // The cast isn't checked, but a wrong type does no harm: Set.has doesn't convert, so a number
    // in place of a name is never found and the item is dropped.
    const [have, wanted, type] = item as [string, string, string]
    if (!owned.has(have) || !required.has(wanted) || have === wanted) return []
    const pair = { owned: have, required: wanted }
    // A confirm pair carries no preparation field; matchTexts reads its absence as confirm.
    if (type === 'confirm') return [pair]
    return type === 'prep' || type === 'make' ? [{ ...pair, preparation: type }] : []
  })
}
