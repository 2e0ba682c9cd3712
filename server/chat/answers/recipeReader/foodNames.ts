import { FOODS } from '../../../../src/domain/foods'

const longestFirst = (names: string[]) => names.sort((a, b) => b.length - a.length).join('|')

/** The sources of patterns that find any food within a text. */
export const CHINESE_FOOD = `(?:${longestFirst(FOODS.flatMap(({ names, hant }) => [...names, ...hant]))})`
export const ENGLISH_FOOD = `(?:${longestFirst(FOODS.flatMap(({ en }) => en.map(name => name.replace(/e?s$/, ''))))})(?:e?s)?`

const FOOD = new RegExp(CHINESE_FOOD, 'gu')

/**
 * 木耳, 豆腐 and 火腿 of 木耳豆腐火腿, nothing where anything else is in it. 葱姜蒜 stays together: a single letter may be
 * of a dish, as in 葱油鸡.
 */
export function splitFoods(text: string): string[] {
  const foods = text.match(FOOD) ?? []
  return foods.join('') === text && foods.every(food => food.length > 1) ? foods : []
}
