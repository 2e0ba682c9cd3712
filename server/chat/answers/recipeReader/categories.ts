import { findFood } from '../../../../src/domain/foods'

/** Kinds of dishes by the words in their names, which are also in the names of their categories: 甜品, "Puddings". */
const KINDS = [
  /粥|porridge|congee/i,
  /[汤湯羹]|soup|stew/i,
  /甜|蛋糕|布丁|糖水|dessert|sweets|treats|baking|(?<!fish ?|crab ?|rice |potato )cake|(?<!yorkshire |kidney |black )pudding|cookie|biscuit|brownie|muffin|sponge|crumble|flapjack|trifle|scone|(?:ginger|short)bread|\b(?:pie|tart)s?\b/i,
  /主食|(?<!下)[饭飯]|[面麵饼餅饺餃粉]|rice|noodle|pasta|bread|pizza/i,
]
const EVERYDAY = '家常菜'
const OTHER = '其他'

/** Those of the household, which the request offers. */
export const readCategories = (request: string): string[] =>
  /^.{0,9}category 必须从以下中选一：(.+)，没有合适选项/m.exec(request)?.[1]?.split('、') ?? []

export function chooseCategory(dish: string, categories: string[]): string {
  const hasFruit = dish.split(' ').some(word => findFood(word)?.category === '水果')
  // Only with fruit is a pie sweet.
  const kind = KINDS.find(words => words.test(hasFruit ? dish : dish.replace(/\b(?:pie|tart)s?\b/gi, '')))
  return categories.find(category => (kind ? kind.test(category) : category === EVERYDAY)) ?? OTHER
}
