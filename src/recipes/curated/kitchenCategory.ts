/** Under which of a new kitchen's categories the dishes of the booklets are looked for. */
const KITCHEN_CATEGORIES: Record<string, string> = {
  ...{ 荤菜: '家常菜', 水产: '家常菜', 蛋类: '家常菜', 凉菜: '家常菜' },
  ...{ 汤羹: '汤类', 甜汤: '甜品', 粥: '粥类', 小食: '快手菜' },
}

/** Where a copied dish belongs among the kitchen's own categories. In none of them, only the whole library shows it. */
export function kitchenCategory(category: string, categories: readonly string[]): string {
  const known = KITCHEN_CATEGORIES[category]
  return known && categories.includes(known) && !categories.includes(category) ? known : category
}
