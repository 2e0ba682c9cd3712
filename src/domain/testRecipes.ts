import { parseIngredientTextLine } from './ingredientLines'
import type { NewRecipe } from './records'

interface TestRecipeFields extends Omit<Partial<NewRecipe>, 'ingredients'> {
  /** As people write them: 「番茄 2个」. */
  ingredients?: string[]
}

/** A plain recipe, with what the test is about. */
export function testRecipe(name: string, { ingredients = [], ...fields }: TestRecipeFields = {}): NewRecipe {
  return {
    name,
    category: '家常菜',
    tags: [],
    ingredients: ingredients.map(parseIngredientTextLine),
    steps: [{ description: '煮熟' }],
    ...fields,
  }
}

/** A recipe with a value in every field, for tests of what must not get lost. */
export const TOMATO_SOUP: Required<NewRecipe> = {
  name: '番茄汤',
  category: '汤类',
  tags: ['快手菜', '素食'],
  ingredients: [
    { name: '番茄', amount: '2个' },
    { name: '牛肉', amount: '' },
    { name: '洋葱', amount: '1个' },
  ],
  ingredientCategories: ['蔬菜', '肉类', '蔬菜'],
  steps: [{ description: '切块' }, { description: '煮开', image: 'file:///step.jpg' }],
  image: 'file:///cover.jpg',
  thumbnailImage: 'file:///small.jpg',
  viewCount: 4,
  description: '酸甜',
  difficulty: '简单',
  duration: '20分钟',
  servings: 2.5,
  totalCalories: 300,
  caloriesSource: 'stated',
  proteinGrams: 20,
  proteinSource: 'estimated',
  fatGrams: 0,
  fatSource: 'manual',
  carbsGrams: 12.5,
  carbsSource: 'stated',
  externalId: 'pantry-meal-ai:1',
  sourceUrl: 'https://example.com/soup',
  sourceShareId: 'share-1',
}
