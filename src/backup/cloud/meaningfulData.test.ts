import { expect, test } from 'vitest'
import { DEFAULT_CURATED_RECIPE_VISIBILITY as fresh } from '../../data/curatedPreferences'
import { testRecipe } from '../../domain/testRecipes'
import { hasMeaningfulLocalBackupData } from './meaningfulData'

const nothing = { recipes: [], plans: [], shoppingItems: [], cookRecords: [], pantryItems: [] }

test.each([
  [false, {}],
  [false, { kitchenProfile: { name: '  ', avatarUri: null }, curatedRecipeVisibility: fresh }],
  [true, { kitchenProfile: { name: '', avatarUri: 'file:///avatar.jpg' } }],
  [true, { curatedRecipeVisibility: { ...fresh, hiddenPackIds: ['summer'] } }],
  [true, { curatedRecipeVisibility: { ...fresh, showEntry: false } }],
  [true, { curatedRecipeSortMode: 'random' as const }],
])('worth a backup: %s for %o', (expected, appSettings) => {
  expect(hasMeaningfulLocalBackupData({ ...nothing, appSettings })).toBe(expected)
})

test('any list may hold what somebody would miss', () => {
  expect(hasMeaningfulLocalBackupData(nothing)).toBe(false)
  expect(hasMeaningfulLocalBackupData({ ...nothing, recipes: [{ ...testRecipe('面'), id: 1 }] })).toBe(true)
})
