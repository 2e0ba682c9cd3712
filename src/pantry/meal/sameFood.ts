import { pantryIngredientKey } from '../../domain/ingredientNames'
import type { PantryAiPair } from '../../domain/pantryMealRecords'

/** 番茄 is the 西红柿 at home, and so are tomatoes. Any other pair is for the cook to check. */
export const isSameFood = ({ owned, required }: PantryAiPair): boolean =>
  pantryIngredientKey(owned) === pantryIngredientKey(required)

/** Pairs the food at home with the other names under which recipes ask for it. */
export function pairSameFood(atHome: Iterable<string>, recipeNames: string[]): PantryAiPair[] {
  const byKey = new Map([...atHome].map(name => [pantryIngredientKey(name), name]))
  return recipeNames.flatMap(required => {
    const owned = byKey.get(pantryIngredientKey(required))
    return owned === undefined || owned === required ? [] : [{ owned, required }]
  })
}
