import type { NewRecipe } from '../../domain/records'
import type { Translate } from '../texts'
import { recipeLabel } from '../texts/recipeLabel'
import { translateDifficulty } from '../texts/translateDifficulty'
import { durationText } from './durationText'

type Described = Pick<NewRecipe, 'category' | 'servings' | 'duration' | 'difficulty'>

/** What a line under a recipe's name tells of it: what kind of dish, for how many, how long, how hard. */
export function recipeFacts(t: Translate, recipe: Partial<Described>): string[] {
  const { category, servings, duration, difficulty } = recipe
  const facts = [
    category && recipeLabel(t, category),
    servings && `${servings} ${t('recipes.servingsUnit', servings)}`,
    duration && durationText(t, duration),
    difficulty && translateDifficulty(t, difficulty),
  ]
  return facts.filter(fact => !!fact) as string[]
}
