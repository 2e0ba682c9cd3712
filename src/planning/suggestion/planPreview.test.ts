import { expect, test } from 'vitest'
import { getAllPlans, getPlanByDate, insertPlan, replaceAllPlans } from '../../data/planRows'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { Plan, Recipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { countPlannedDates, writeAiPlanPreview } from './planPreview'

const recipe = (id: number): Recipe => ({ id, ...testRecipe(`菜${id}`) })
const library = [1, 2, 3].map(recipe)
const [MONDAY, TUESDAY, WEDNESDAY] = ['2025-03-03', '2025-03-04', '2025-03-05'] as [string, string, string]

const day = (date: string, meals: Record<string, number[]>, id = date): Plan => ({
  id,
  date,
  weekday: '',
  mealPlans: Object.fromEntries(
    Object.entries(meals).map(([meal, ids]) => [meal, { id: meal, recipes: ids.map(recipe) }]),
  ),
})

/** Applies a suggestion for lunch and dinner and gives the recipes of every stored day's meals. */
async function apply(stored: Plan[], aiByDate: Record<string, Record<string, number[]>>, overwrite = false) {
  await replaceAllPlans(stored)
  const plans = await getAllPlans()
  const isFirstPlan = await writeAiPlanPreview(
    { dates: [MONDAY, TUESDAY, WEDNESDAY], aiByDate, mealSettingIds: ['lunch', 'dinner'] },
    {
      recipes: library,
      plans,
      mealSettings: DEFAULT_MEAL_SETTINGS,
      overwrite,
      getPlanByDate,
      async updatePlan(plan) {
        const isFirst = (await getAllPlans()).length === 0
        await insertPlan(plan)
        return isFirst
      },
    },
  )
  const written = (await getAllPlans()).map(({ date, mealPlans }) => [
    date,
    Object.fromEntries(
      Object.entries(mealPlans)
        .filter(([, { recipes }]) => recipes.length > 0)
        .map(([meal, { recipes }]) => [meal, recipes.map(({ id }) => id)]),
    ),
  ])
  return { isFirstPlan, written: Object.fromEntries(written) }
}

test('only empty meals are filled, and only days that get dishes are planned', async () => {
  const { isFirstPlan, written } = await apply([], {
    [MONDAY]: { lunch: [], dinner: [] },
    // Recipe 9 has been deleted since it was suggested.
    [TUESDAY]: { lunch: [9] },
    [WEDNESDAY]: { lunch: [1, 9], dinner: [] },
    '2025-03-10': { lunch: [1] },
  })
  expect(written).toEqual({ [WEDNESDAY]: { lunch: [1] } })
  expect(isFirstPlan).toBe(true)
  expect((await getPlanByDate(WEDNESDAY))?.weekday).toBe('周三')

  const stored = [day(MONDAY, { lunch: [1] })]
  const again = await apply(stored, { [MONDAY]: { lunch: [2], dinner: [3] } })
  expect(again).toEqual({ isFirstPlan: false, written: { [MONDAY]: { lunch: [1], dinner: [3] } } })
})

test('overwriting replaces the meals for which there are dishes, and no others', async () => {
  const stored = [
    day(MONDAY, { breakfast: [1], lunch: [1], dinner: [2], tea: [3] }),
    day(TUESDAY, { lunch: [1] }),
  ]
  expect(countPlannedDates([MONDAY, WEDNESDAY], stored)).toBe(1)
  const { written } = await apply(stored, { [MONDAY]: { breakfast: [9], lunch: [3, 2], dinner: [] } }, true)
  expect(written).toEqual({
    [MONDAY]: { breakfast: [1], lunch: [3, 2], dinner: [2], tea: [3] },
    [TUESDAY]: { lunch: [1] },
  })
})

test('a day whose name a moved plan still carries leaves that plan alone', async () => {
  const moved = day('2025-03-20', { lunch: [1] }, MONDAY)
  const { written } = await apply([moved], { [MONDAY]: { lunch: [2] } })
  expect(written).toEqual({ [MONDAY]: { lunch: [2] }, '2025-03-20': { lunch: [1] } })
})
