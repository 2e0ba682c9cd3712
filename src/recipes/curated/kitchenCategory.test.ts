import { expect, test } from 'vitest'
import { DEFAULT_RECIPE_CATEGORIES } from '../../data/schema'
import { kitchenCategory } from './kitchenCategory'

test.each([
  ['汤羹', DEFAULT_RECIPE_CATEGORIES, '汤类'],
  ['汤羹', [...DEFAULT_RECIPE_CATEGORIES, '汤羹'], '汤羹'],
  ['汤羹', ['我的汤'], '汤羹'],
  ['素菜', DEFAULT_RECIPE_CATEGORIES, '素菜'],
  ['辅食', DEFAULT_RECIPE_CATEGORIES, '辅食'],
])('a dish of the category %s comes into a kitchen with %j as %s', (category, categories, own) => {
  expect(kitchenCategory(category, categories)).toBe(own)
})
