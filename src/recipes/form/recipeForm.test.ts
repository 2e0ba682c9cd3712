import { expect, test } from 'vitest'
import { getRecipeById, insertRecipe, updateRecipe } from '../../data/recipeRows'
import { TOMATO_SOUP } from '../../domain/testRecipes'
import { writeRecipeCaloriesEnabled } from '../../frame/recipe/displayPreferences'
import { buildFormSnapshot, isSameSnapshot } from './formSnapshot'
import { EMPTY_RECIPE_FORM, formValuesOfRecipe, type RecipeFormValues } from './formValues'
import { filledByImport, withKeptPicture } from './importedForm'
import { recipeOfForm } from './recipeOfForm'
import { canStepServingsText, stepServingsText } from './servingsText'

const soup = TOMATO_SOUP
const options = { withNutrition: true, untitledCategory: '未分类' }
const storedForm = formValuesOfRecipe(soup)

test.each<[string, Partial<RecipeFormValues>, object]>([
  ['the name first', { name: ' ', servings: 'x', steps: [] }, { problem: 'recipes.nameRequired' }],
  ['then the servings', { servings: '99.5', steps: [] }, { problem: 'recipes.servingsInvalid' }],
  ['no servings at all', { servings: '0' }, { problem: 'recipes.servingsInvalid' }],
  ['fewer servings than the buttons reach', { servings: ' 0.3 ' }, { recipe: { servings: 0.3 } }],
  ['then the steps', { steps: [{ id: 'a', description: ' ' }] }, { problem: 'recipes.stepsRequired' }],
  [
    'a step that is only a picture',
    { steps: [{ id: 'a', description: '', image: 'a.jpg' }] },
    { recipe: { steps: [{ description: '', image: 'a.jpg' }] } },
  ],
  [
    'then the nutrition',
    { nutritionValues: { ...storedForm.nutritionValues, fatGrams: '12g' } },
    { problem: 'recipes.caloriesInvalid' },
  ],
  ['a blank category', { category: ' ' }, { recipe: { category: '未分类' } }],
  [
    'only named ingredients, with the category that their name says',
    {
      ingredients: [
        { id: 'a', name: '', amount: '3克', categoryManuallySet: false },
        { id: 'b', name: ' 鸡蛋 ', amount: ' 2个', categoryManuallySet: false },
      ],
    },
    { recipe: { ingredients: [{ name: '鸡蛋', amount: '2个' }], ingredientCategories: ['蛋奶'] } },
  ],
])('saving minds %s', (_, changes, outcome) => {
  expect(recipeOfForm({ ...storedForm, ...changes }, options)).toMatchObject(outcome)
})

test('an edit clears what the user cleared and keeps what the form never shows', async () => {
  const id = await insertRecipe(soup)
  async function edit(changes: Partial<RecipeFormValues>, withNutrition: boolean) {
    const outcome = recipeOfForm({ ...storedForm, ...changes }, { ...options, withNutrition })
    if ('recipe' in outcome) await updateRecipe(id, outcome.recipe)
    return getRecipeById(id)
  }
  expect(await edit({}, true)).toMatchObject(soup)
  const cleared = {
    mainImage: undefined,
    description: ' ',
    difficulty: '',
    servings: '',
    sourceUrl: undefined,
    nutritionValues: EMPTY_RECIPE_FORM.nutritionValues,
  }
  const { image: _, description: _1, difficulty: _2, servings: _3, ...kept } = soup
  const hidden = await edit(cleared, false)
  expect(hidden).toMatchObject(kept)
  for (const field of ['image', 'description', 'difficulty', 'servings'] as const) {
    expect(hidden?.[field]).toBeUndefined()
  }
  const shown = await edit(cleared, true)
  expect([shown?.totalCalories, shown?.caloriesSource]).toEqual([undefined, undefined])
})

test('only what matters makes a form worth asking about', () => {
  const isChanged = (changes: Partial<RecipeFormValues>) =>
    !isSameSnapshot(buildFormSnapshot({ ...storedForm, ...changes }), buildFormSnapshot(storedForm))
  expect(
    isChanged({
      name: ' 番茄汤 ',
      selectedTags: ['素食', '快手菜'],
      steps: [...storedForm.steps, { id: 'new', description: ' ', image: '' }],
      sourceUrl: undefined,
    }),
  ).toBe(false)
  expect(isChanged({ steps: storedForm.steps.toReversed() })).toBe(true)
  expect(isChanged({ mainImage: undefined })).toBe(true)
  expect(isChanged({ nutritionSources: { caloriesSource: 'manual' } })).toBe(true)
})

test.each([
  ['', 1, '1'],
  ['0.7', -1, '0.5'],
  ['98.5', 1, '99'],
  ['1.234', 1, '2.23'],
  ['两', 1, '1'],
  ['', -1, null],
  ['0.5', -1, null],
  ['99', 1, null],
] as const)('from "%s" servings, %i more are %s', (text, step, next) => {
  expect(canStepServingsText(text, step) ? stepServingsText(text, step) : null).toBe(next)
})

test('an import fills the form, but leaves typed totals and takes an old source address away', async () => {
  await writeRecipeCaloriesEnabled(true)
  const typed = {
    ...storedForm,
    nutritionValues: { ...storedForm.nutritionValues, fatGrams: '9' },
    nutritionSources: { ...storedForm.nutritionSources, fatSource: 'manual' as const },
  }
  const result = {
    name: 'Pancakes',
    category: '',
    tags: ['早餐'],
    ingredients: ['Flour 200 g', 'Salt'],
    steps: ['Stir', 'Fry'],
    stepImageUrls: [undefined, 'https://example.org/fry.jpg'],
    totalCalories: 800,
    fatGrams: 30,
  }
  const filled = filledByImport(typed, { importId: 'a', result })
  expect(filled).toMatchObject({
    name: 'Pancakes',
    category: '',
    description: '',
    servings: '1',
    mainImage: undefined,
    ingredients: [{ name: 'Flour', amount: '200 g' }, { name: 'Salt' }],
    nutritionValues: { totalCalories: '800', fatGrams: '9' },
    nutritionSources: { caloriesSource: 'estimated', fatSource: 'manual' },
  })
  expect(withKeptPicture(filled, 'https://example.org/fry.jpg', 'file:///fry.jpg').steps).toMatchObject([
    { description: 'Stir' },
    { description: 'Fry', image: 'file:///fry.jpg' },
  ])

  const id = await insertRecipe({ ...soup, sourceShareId: undefined })
  const outcome = recipeOfForm(filled, options)
  if ('recipe' in outcome) await updateRecipe(id, outcome.recipe)
  expect((await getRecipeById(id))?.sourceUrl).toBeUndefined()
})
