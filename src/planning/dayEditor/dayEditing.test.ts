import { expect, test, vi } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import type { MealPlans, Plan } from '../../domain/records'
import { createDayEditor, type DayEditing, hasUnsavedMeals, listShownMeals, unopenedDay } from './dayEditing'

const TODAY = '2025-03-05'
const TOMORROW = '2025-03-06'
const [soup, rice] = [1, 2].map(id => ({ id, name: `Dish ${id}`, category: '家常菜' })) as [Dish, Dish]
type Dish = { id: number; name: string; category: string }

const meals = (lunch: Dish[]): MealPlans => ({ lunch: { id: 'lunch', recipes: lunch } })
const plan = (date: string, lunch: Dish[], id = date): Plan => ({
  id,
  date,
  weekday: '',
  mealPlans: meals(lunch),
})

/** An editor over a store that, like the real one, keeps one plan a date. */
function edit(stored: Plan[], editId?: string) {
  let plans = stored
  async function write(written: Plan) {
    const isFirst = plans.length === 0
    plans = [...plans.filter(({ id, date }) => id !== written.id && date !== written.date), written]
    return isFirst
  }
  const store = {
    getPlan: async (id: string) => plans.find(other => other.id === id) ?? null,
    getPlanByDate: async (date: string) => plans.find(other => other.date === date) ?? null,
    addPlan: write,
    updatePlan: write,
  }
  let day: DayEditing = unopenedDay(TODAY)
  const editor = createDayEditor(day, {
    editId,
    store,
    show: shown => {
      day = shown
    },
  })
  const mayReplace = vi.fn(async () => true)
  return {
    ...editor,
    store,
    mayReplace,
    save: () => editor.save({ mealSettings: DEFAULT_MEAL_SETTINGS, mayReplace }),
    shown: () => day,
    plans: () => plans,
  }
}

test('a day can be changed and saved only once it has been loaded', async () => {
  const editor = edit([plan(TODAY, [soup]), plan(TOMORROW, [rice])])
  await editor.open(TODAY)

  const opening = editor.chooseDate(TOMORROW)
  editor.fillMeal('lunch', [soup])
  expect(await editor.save()).toBeUndefined()
  await opening
  expect(editor.shown()).toMatchObject({ phase: 'ready', date: TOMORROW, mealPlans: meals([rice]) })

  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { getPlanByDate } = editor.store
  editor.store.getPlanByDate = () => Promise.reject(new Error('locked'))
  await editor.chooseDate('2025-03-07')
  expect(editor.shown().phase).toBe('failed')
  expect(await editor.save()).toBeUndefined()
  expect(editor.plans()).toEqual([plan(TODAY, [soup]), plan(TOMORROW, [rice])])

  editor.store.getPlanByDate = getPlanByDate
  await editor.retry()
  expect(editor.shown()).toMatchObject({ phase: 'ready', date: '2025-03-07', mealPlans: {} })
})

test('of two days chosen one after the other, the later stays', async () => {
  const editor = edit([plan(TODAY, [soup]), plan(TOMORROW, [rice])])
  const { getPlanByDate } = editor.store
  editor.store.getPlanByDate = async date => {
    await new Promise(resolve => setTimeout(resolve, date === TODAY ? 20 : 0))
    return getPlanByDate(date)
  }
  await Promise.all([editor.chooseDate(TODAY), editor.chooseDate(TOMORROW)])
  expect(editor.shown()).toMatchObject({ date: TOMORROW, mealPlans: meals([rice]) })
})

test('coming back shows what is stored by now, unless something is unsaved', async () => {
  const editor = edit([plan(TOMORROW, [rice])])
  await editor.open(TODAY)
  await editor.chooseDate(TOMORROW)
  editor.fillMeal('lunch', [rice, soup])
  expect(hasUnsavedMeals(editor.shown())).toBe(true)
  await editor.open(TODAY)
  expect(editor.shown()).toMatchObject({ date: TOMORROW, mealPlans: meals([rice, soup]) })

  editor.fillMeal('lunch', [rice])
  await editor.store.addPlan(plan(TODAY, [soup]))
  await editor.open(TODAY)
  expect(editor.shown()).toMatchObject({ date: TODAY, mealPlans: meals([soup]) })
})

test('a new plan has its date as id; a plan that was moved to the date keeps its own', async () => {
  const editor = edit([])
  await editor.open(TODAY)
  editor.fillMeal('lunch', [soup])
  expect(await editor.save()).toEqual({ isFirstPlan: true })
  expect(hasUnsavedMeals(editor.shown())).toBe(false)
  const [first] = editor.plans()
  expect(first).toMatchObject({ id: TODAY, date: TODAY, weekday: '周三' })
  expect(Object.keys(first?.mealPlans ?? {})).toEqual(['breakfast', 'lunch', 'dinner'])

  await editor.store.addPlan(plan(TOMORROW, [rice], '2025-02-01'))
  await editor.chooseDate(TOMORROW)
  editor.fillMeal('lunch', [])
  expect(await editor.save()).toEqual({ isFirstPlan: false })
  expect(editor.plans()[1]).toMatchObject({ id: '2025-02-01', date: TOMORROW })
  expect(editor.mayReplace).not.toHaveBeenCalled()
})

test('a plan that the user has not seen here is replaced only with their consent', async () => {
  const editor = edit([plan(TODAY, [soup]), plan(TOMORROW, [rice])], TODAY)
  await editor.open(TODAY)
  await editor.chooseDate(TOMORROW)
  expect(editor.shown()).toMatchObject({ date: TOMORROW, mealPlans: meals([soup]) })

  editor.mayReplace.mockResolvedValueOnce(false)
  expect(await editor.save()).toBeUndefined()
  expect(editor.plans()).toHaveLength(2)
  expect(editor.shown().phase).toBe('ready')

  expect(await editor.save()).toEqual({ isFirstPlan: false })
  expect(editor.plans()).toMatchObject([{ id: TODAY, date: TOMORROW, mealPlans: meals([soup]) }])

  // Another screen adds a dish to the same day.
  await editor.store.addPlan(plan(TOMORROW, [soup, rice], TODAY))
  editor.fillMeal('lunch', [])
  await editor.save()
  expect(editor.mayReplace).toHaveBeenCalledTimes(3)
})

test('a failed save is passed on and can be tried again', async () => {
  const editor = edit([])
  await editor.open(TODAY)
  editor.fillMeal('lunch', [soup])
  const { addPlan } = editor.store
  editor.store.addPlan = () => Promise.reject(new Error('disk full'))
  await expect(editor.save()).rejects.toThrow('disk full')
  expect(hasUnsavedMeals(editor.shown())).toBe(true)
  editor.store.addPlan = addPlan
  expect(await editor.save()).toEqual({ isFirstPlan: true })
})

test('enabled meals show always, all others while they hold something', () => {
  const settings = [
    { id: 'tea', name: 'Tea', enabled: false },
    { id: 'lunch', name: 'Lunch', enabled: true },
  ]
  const filled = (id: string, ...recipes: Dish[]) => ({ [id]: { id, recipes } })
  const mealPlans = { ...filled('gone', soup), ...filled('empty'), ...filled('tea', rice) }
  expect(listShownMeals(mealPlans, settings)).toEqual(['lunch', 'gone', 'tea'])
})
