import { parseIngredientTextLine } from '../../domain/ingredientLines'
import type { RecipeIngredient } from '../../domain/records'

const FRACTION = /^(\d+\/\d|[¼-¾⅐-⅞])/
const NUMBER_AFTER_NAME = /\s[\d¼-¾⅐-⅞]/

/**
 * Tells the amount from the name in a line that was made of the two. An amount in words that the app doesn't know
 * begins with its number: 「butter | 2 knobs」, 「土豆 | 300克、2个」.
 */
export function readIngredientLine(line: string): RecipeIngredient {
  const { name, amount } = parseIngredientTextLine(line)
  if (!amount) {
    const end = name.search(NUMBER_AFTER_NAME)
    return end < 0 ? { name, amount } : { name: name.slice(0, end).trim(), amount: name.slice(end).trim() }
  }
  // The shortest ending that reads as an amount leaves some words with the name: 「flour 1 | 1/2 cups」, 「牛肉 约 | 200克」.
  const end = name.search(FRACTION.test(amount) ? / (\d+|大?[约約])$/ : / 大?[约約]$/)
  return end < 0 ? { name, amount } : { name: name.slice(0, end), amount: `${name.slice(end + 1)} ${amount}` }
}
