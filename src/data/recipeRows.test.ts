import { expect, test } from 'vitest'
import { TOMATO_SOUP } from '../domain/testRecipes'
import { initDatabase } from './database'
import { getPlanByDate, insertPlan } from './planRows'
import {
  deleteRecipe,
  getRecipeById,
  getRecipeBySourceShareId,
  getRecipePlanCounts,
  insertRecipe,
  updateRecipe,
} from './recipeRows'

// Only one recipe can come from a share.
const { sourceShareId: _, ...soup } = TOMATO_SOUP

test('a recipe comes back as it was saved', async () => {
  expect(await getRecipeById(await insertRecipe(TOMATO_SOUP))).toMatchObject(TOMATO_SOUP)
})

test('a change clears what it carries without a value and keeps what it does not carry', async () => {
  const id = await insertRecipe(soup)
  await updateRecipe(id, { image: undefined, totalCalories: undefined, servings: 4 })
  const { image, totalCalories, caloriesSource, ...kept } = soup
  const changed = await getRecipeById(id)
  expect(changed).toMatchObject({ ...kept, servings: 4 })
  expect(changed).not.toMatchObject({ image })
  expect([changed?.totalCalories, changed?.caloriesSource]).toEqual([undefined, undefined])

  const lists = {
    tags: ['辣'],
    ingredients: [{ name: '鸡蛋', amount: '3个' }],
    ingredientCategories: ['蛋奶'],
    steps: [{ description: '打散' }],
  }
  await updateRecipe(id, lists)
  expect(await getRecipeById(id)).toMatchObject({ ...kept, servings: 4, ...lists })
})

test('a damaged row still shows, and a change to something else leaves its lists as they are stored', async () => {
  const id = await insertRecipe(soup)
  const database = await initDatabase()
  const ingredients = '[{"name":"盐","amount":"少许"},{"name":"糖"}]'
  await database.run(
    `UPDATE recipes SET ingredients = ?, ingredient_categories = '[null,"调料"]', tags = '[oops',
     steps = '["切",null,{"description":"炒","image":5},{}]', servings = -1 WHERE id = ?`,
    ingredients,
    id,
  )
  expect(await getRecipeById(id)).toMatchObject({
    ingredients: [],
    ingredientCategories: ['', '调料'],
    tags: [],
    steps: [{ description: '切' }, { description: '炒' }],
    servings: undefined,
  })
  await updateRecipe(id, { name: '改名' })
  expect(await database.first('SELECT name, ingredients, tags FROM recipes WHERE id = ?', id)).toEqual({
    name: '改名',
    ingredients,
    tags: '[oops',
  })
})

test('a curated recipe is saved without credits and address', async () => {
  const credits = { description: '鲜嫩。\n\n原方：某某', sourceUrl: 'https://example.com' }
  const id = await insertRecipe({ ...soup, ...credits, externalId: 'curated:7' })
  const saved = await getRecipeById(id)
  expect([saved?.description, saved?.sourceUrl, saved?.externalId]).toEqual([
    '鲜嫩。',
    undefined,
    'curated:7',
  ])
})

test('one share is saved as one recipe', async () => {
  const id = await insertRecipe({ ...soup, sourceShareId: 'share' })
  await expect(insertRecipe({ ...soup, sourceShareId: 'share' })).rejects.toThrow(/UNIQUE/)
  expect((await getRecipeBySourceShareId(' share '))?.id).toBe(id)
  expect(await getRecipeBySourceShareId(' ')).toBeNull()
})

test('a deleted recipe leaves every plan, and only plans that this empties go with it', async () => {
  const [gone, stays] = [await insertRecipe(soup), await insertRecipe(soup)]
  const meal = (id: string, ...recipeIds: number[]) => ({
    [id]: { id, recipes: recipeIds.map(recipe => ({ id: recipe, name: soup.name, category: '' })) },
  })
  const plan = (date: string, mealPlans: ReturnType<typeof meal>) =>
    insertPlan({ id: date, date, weekday: '', mealPlans })
  await plan('2025-01-01', { ...meal('lunch', gone), ...meal('dinner', gone, gone) })
  await plan('2025-01-02', { ...meal('lunch', gone, stays), ...meal('dinner', gone) })
  await plan('2025-01-03', meal('lunch'))
  expect((await getRecipePlanCounts()).get(gone)).toBe(5)

  await deleteRecipe(gone)
  expect(await getRecipeById(gone)).toBeNull()
  expect(await getPlanByDate('2025-01-01')).toBeNull()
  expect((await getPlanByDate('2025-01-02'))?.mealPlans.lunch?.recipes.map(recipe => recipe.id)).toEqual([
    stays,
  ])
  expect(await getPlanByDate('2025-01-03')).not.toBeNull()
})
