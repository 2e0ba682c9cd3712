import { withStoredNames } from '../../src/domain/foods'
import type { BookletRecipe } from '../recipes'

/** One thing said in two ways, in names of dishes. */
const SAME_WORD: [RegExp, string][] = [
  [/鸡蛋/g, '蛋'],
  [/花甲|蛤蜊/g, '花蛤'],
  [/蒜泥/g, '蒜蓉'],
  [/熘/g, '溜'],
]

/** The same for 番茄炒鸡蛋 and 蛋炒西红柿. */
const dishKey = (name: string): string =>
  [...SAME_WORD.reduce((key, [words, one]) => key.replace(words, one), withStoredNames(name))].sort().join('')

/** What no two recipes share, in whichever booklets they stand. */
const OWN: [keyOf: (recipe: BookletRecipe) => string, fault: string][] = [
  [({ id }) => id, 'has the same id'],
  [({ name }) => dishKey(name), 'is the same dish'],
  [({ about }) => about, 'has the same about'],
]

/** What two recipes wrongly share, told of each of them. */
export function* repeatsAmong(recipes: BookletRecipe[]): Generator<[BookletRecipe, string]> {
  for (const [keyOf, fault] of OWN) {
    const known = new Map<string, BookletRecipe>()
    for (const recipe of recipes) {
      const other = known.get(keyOf(recipe))
      if (other) {
        yield [recipe, `${other.id} ${other.name} ${fault}`]
        yield [other, `${recipe.id} ${recipe.name} ${fault}`]
      } else known.set(keyOf(recipe), recipe)
    }
  }
}
