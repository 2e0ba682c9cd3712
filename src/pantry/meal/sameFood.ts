import { normalizePantryIngredientName } from '../../domain/ingredientNames'
import type { PantryAiPair } from '../../domain/pantryMealRecords'

const foodKey = (name: string): string => normalizePantryIngredientName(name).toLowerCase()

/** 番茄 is the 西红柿 at home, and salt the Salt. Any other pair is for the cook to check. */
export const isSameFood = ({ owned, required }: PantryAiPair): boolean => foodKey(owned) === foodKey(required)

/** Pairs the food at home with the other names under which recipes ask for it. */
export function pairSameFood(atHome: Iterable<string>, recipeNames: string[]): PantryAiPair[] {
  const byKey = new Map([...atHome].map(name => [foodKey(name), name]))
  return recipeNames.flatMap(required => {
    const owned = byKey.get(foodKey(required))
    return owned === undefined || owned === required ? [] : [{ owned, required }]
  })
}
