import type { BookletRecipe } from '../recipes'

/** One food under two names, in names of dishes. */
const SAME_FOOD: [RegExp, string][] = [
  [/西红柿/g, '番茄'],
  [/马铃薯|洋芋/g, '土豆'],
  [/地瓜|番薯/g, '红薯'],
  [/卷心菜|圆白菜|洋白菜/g, '包菜'],
  [/菜花/g, '花菜'],
  [/青瓜/g, '黄瓜'],
  [/花甲|蛤蜊/g, '花蛤'],
  [/鸡蛋/g, '蛋'],
  [/奶酪|芝士/g, '乳酪'],
  [/莲藕/g, '藕'],
  [/蒜泥/g, '蒜蓉'],
  [/凤梨/g, '菠萝'],
  [/熘/g, '溜'],
]

/** The same for 番茄炒鸡蛋 and 蛋炒西红柿. */
const dishKey = (name: string): string =>
  [...SAME_FOOD.reduce((key, [names, one]) => key.replace(names, one), name)].sort().join('')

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
