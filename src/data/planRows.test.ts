import { beforeEach, expect, test } from 'vitest'
import type { Plan } from '../domain/records'
import { initDatabase } from './database'
import { getMealSettings, setMealSettings } from './mealSettingRows'
import { getAllPlans, getPlanByDate, getPlanById, insertPlan, replaceAllPlans } from './planRows'

const plan = (id: string, date = id, mealPlans: Plan['mealPlans'] = {}): Plan => ({
  id,
  date,
  weekday: '周一',
  mealPlans,
})

beforeEach(() => replaceAllPlans([]))

test('a plan is found by its date after it was moved, and a new one takes the place of the old', async () => {
  await insertPlan(plan('2025-03-03'))
  await insertPlan(plan('2025-03-03', '2025-03-05'))
  expect(await getPlanByDate('2025-03-03')).toBeNull()
  expect((await getPlanByDate('2025-03-05'))?.id).toBe('2025-03-03')
  await insertPlan(plan('other', '2025-03-05'))
  expect((await getAllPlans()).map(({ id }) => id)).toEqual(['other'])
})

test('a plan shows the meals that are configured now, then what else it holds', async () => {
  await insertPlan(plan('2025-04-01', '2025-04-01', { lunch: { id: 'lunch', recipes: [] } }))
  await setMealSettings([{ id: 'tea', name: '下午茶', enabled: true }])
  expect(Object.keys((await getPlanById('2025-04-01'))?.mealPlans ?? {})).toEqual(['tea', 'lunch'])
})

test('replacing all plans with a list that cannot be stored keeps the old ones', async () => {
  await replaceAllPlans([plan('2025-05-01')])
  await expect(replaceAllPlans([plan('a', '2025-05-02'), plan('b', '2025-05-02')])).rejects.toThrow(/UNIQUE/)
  expect((await getAllPlans()).map(({ date }) => date)).toEqual(['2025-05-01'])
})

test('meal settings keep what can be read and fall back to the default meals', async () => {
  const meals = [null, { id: ' tea ', name: ' 下午茶 ', enabled: true, time: '8:00' }, { id: ' ' }]
  await setMealSettings(meals as never)
  expect(await getMealSettings()).toEqual([{ id: 'tea', name: '下午茶', enabled: true }])
  const database = await initDatabase()
  await database.run(`UPDATE meal_settings SET value = '[{"id":"x"},{"name":"y"}]' WHERE key = 'meal_times'`)
  expect(await getMealSettings()).toEqual([{ id: 'x', name: 'x', enabled: false }])
  await setMealSettings([])
  expect((await getMealSettings()).map(({ id }) => id)).toEqual(['breakfast', 'lunch', 'dinner'])
})
