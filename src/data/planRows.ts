import { normalizeMealPlans } from '../domain/meals'
import type { MealSetting, Plan } from '../domain/records'
import type { SqlValue } from '../platform/database'
import { type BulkWriteOptions, initDatabase, runBulkWrite } from './database'
import { getMealSettings } from './mealSettingRows'

interface PlanRow {
  id: string
  date: string
  weekday: string
  meal_plans: string
}

/** By date. */
export const getAllPlans = (): Promise<Plan[]> => readPlans('ORDER BY date')

export async function getPlanById(id: string): Promise<Plan | null> {
  return (await readPlans('WHERE id = ?', id))[0] ?? null
}

/** The way to find a day's plan: one that was moved from another date still has that date as its id. */
export async function getPlanByDate(date: string): Promise<Plan | null> {
  return (await readPlans('WHERE date = ?', date))[0] ?? null
}

/** What tells the plans apart, without their meals. */
export async function getPlanDays(): Promise<Pick<Plan, 'id' | 'date'>[]> {
  return (await initDatabase()).all('SELECT id, date FROM plans')
}

/** `which` says, in SQL, which ones and in what order. */
export async function readPlans(which: string, ...params: SqlValue[]): Promise<Plan[]> {
  const database = await initDatabase()
  const mealSettings = await getMealSettings()
  const rows = await database.all<PlanRow>(
    `SELECT id, date, weekday, meal_plans FROM plans ${which}`,
    ...params,
  )
  return rows.map(row => toPlan(row, mealSettings))
}

const toPlan = ({ id, date, weekday, meal_plans }: PlanRow, mealSettings: MealSetting[]): Plan => ({
  id,
  date,
  weekday,
  mealPlans: normalizeMealPlans(meal_plans, mealSettings),
})

/** Whatever plan has the same id or the same date makes room for this one. */
export const insertPlan = (plan: Plan): Promise<void> => writePlan('INSERT OR REPLACE', plan)

export const updatePlan = insertPlan

export async function deletePlan(id: string): Promise<void> {
  const database = await initDatabase()
  await database.run('DELETE FROM plans WHERE id = ?', id)
}

export async function replaceAllPlans(plans: Plan[], options?: BulkWriteOptions): Promise<void> {
  const database = await initDatabase()
  await runBulkWrite(async () => {
    await database.run('DELETE FROM plans')
    for (const plan of plans) await writePlan('INSERT', plan)
  }, options)
}

async function writePlan(
  statement: 'INSERT' | 'INSERT OR REPLACE',
  { id, date, weekday, mealPlans }: Plan,
): Promise<void> {
  const database = await initDatabase()
  await database.run(
    `${statement} INTO plans (id, date, weekday, meal_plans) VALUES (?, ?, ?, ?)`,
    id,
    date,
    weekday,
    JSON.stringify(mealPlans),
  )
}
