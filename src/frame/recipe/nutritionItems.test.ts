import { expect, test } from 'vitest'
import { translators } from '../texts'
import { listNutritionItems } from './nutritionItems'

test('a total says what it is of and whether it was estimated; a missing one says so', () => {
  const nutrition = {
    totalCalories: 350,
    caloriesSource: 'stated',
    proteinGrams: 20,
    proteinSource: 'estimated',
  }
  const spoken = listNutritionItems(nutrition as never, translators.en).map(item => item.spoken)
  expect(spoken).toEqual([
    'Calories, 350 kcal, Original whole recipe totals',
    'Protein, 20 g, Original whole recipe totals, Estimated',
    'Fat, Not set',
    'Carbs, Not set',
  ])
})

test('without any valid total there is nothing to show', () => {
  expect(listNutritionItems({ totalCalories: '350kcal' as never }, translators.zh)).toEqual([])
  expect(listNutritionItems({ fatGrams: 0 }, translators.zh)).toHaveLength(4)
})
