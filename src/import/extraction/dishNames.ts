import { normalizeComparableText } from './comparableText'
import { LONGEST_LINE } from './textLimits'

const MOST_NAMES = 10

/** Headings of summaries, ours among them, that a model may take for the name of a dish. */
export function isPlaceholderRecipeName(name: string): boolean {
  return /^(?:页面|内容|图片|网页)?摘要$/.test(name.replace(/[【】[\]\s:：]/g, ''))
}

/**
 * The dishes that a collection announces, in their order: 「6款做法合集」 and then a line for each. Fewer than two
 * are no collection.
 */
export function extractRecipeNameCandidates(text: string): string[] {
  const lines = text.split('\n').flatMap(line => line.trim().slice(0, LONGEST_LINE) || [])
  const names: string[] = []
  const seenKeys = new Set<string>()
  const collect = (candidates: string[]) =>
    candidates.some(candidate => addRecipeNameCandidate(names, seenKeys, candidate))
  collect(lines.flatMap(line => /^【?菜品名称】?\s*(.+)$/.exec(line)?.[1] ?? []))
  if (names.length < 2) collect(lines.map(withoutListMark))
  return names
}

const withoutListMark = (line: string) =>
  line
    .replace(/^[#*\-\d·•０-９一二三四五六七八九十]+[\s)\-.、）]*/, '')
    .replace(/^[^A-Za-z\d\u4E00-\u9FFF]+/, '')
    .trim()

/** Each tells that a line shares, praises or explains something rather than names a dish. */
const NEVER_IN_A_NAME = new RegExp(
  [
    '小红书|复制|打开|关注|评论|点赞|收藏|合集|菜谱|做法|请收好|每一顿|健康|营养',
    '画面分析|页面摘要|笔记详情|食材|步骤|调料|生抽|老抽|蚝油|淀粉|食用油|香菜|蒜末|花椒|白芝麻|干辣椒',
    '又又又|解锁|好吃|很香|很搭|锅气|新吃法|太香了',
    '[，。！？；：】【]',
    'https?://',
  ].join('|'),
  'i',
)
const ALWAYS_IN_A_NAME = /[丸卷土排汤煲牛猪粉粥羹肉腐茄菇菜虾蛋豆锅面饭饼骨鱼鸡]/

/** Takes the candidate when it reads like a dish not named yet. True once there are as many as one reply can hold. */
export function addRecipeNameCandidate(names: string[], seenKeys: Set<string>, candidate: string): boolean {
  const name = candidate
    .replace(/[（(]或[^）)]*[）)]/g, '')
    .replace(/^[【[]?菜品名称[】\]]?\s*/, '')
    .trim()
  const key = normalizeComparableText(name)
  const isDish = name.length >= 2 && name.length <= 18 && ALWAYS_IN_A_NAME.test(name)
  if (!isDish || NEVER_IN_A_NAME.test(name) || isPlaceholderRecipeName(name) || !key || seenKeys.has(key)) {
    return false
  }
  seenKeys.add(key)
  names.push(name)
  return names.length === MOST_NAMES
}
