import { isRecord, parseJson } from '../domain/json'
import { DEFAULT_MEAL_SETTINGS, isMealTime } from '../domain/meals'
import type { MealSetting } from '../domain/records'
import { initDatabase } from './database'

/** The meals of a day in the user's order; the default ones when none can be read. */
export async function getMealSettings(): Promise<MealSetting[]> {
  const database = await initDatabase()
  const row = await database.first<{ value: string }>(
    "SELECT value FROM meal_settings WHERE key = 'meal_times'",
  )
  const stored = parseJson(row?.value, [])
  if (!Array.isArray(stored) || stored.length === 0) return DEFAULT_MEAL_SETTINGS
  return stored
    .filter(isRecord)
    .flatMap(({ id, name, enabled, time }) =>
      id ? [withTime({ id: String(id), name: String(name ?? id), enabled: !!enabled }, time)] : [],
    )
}

/** Entries without an id are left out; when nothing is left, the default meals come back. */
export async function setMealSettings(settings: MealSetting[]): Promise<void> {
  const database = await initDatabase()
  const kept = settings.filter(isRecord).flatMap(({ id, name, enabled, time }) => {
    const trimmed = String(id ?? '').trim()
    return trimmed ? [withTime({ id: trimmed, name: String(name ?? '').trim(), enabled }, time)] : []
  })
  await database.run(
    "INSERT OR REPLACE INTO meal_settings (key, value) VALUES ('meal_times', ?)",
    JSON.stringify(kept.length > 0 ? kept : DEFAULT_MEAL_SETTINGS),
  )
}

const withTime = (meal: MealSetting, time: unknown): MealSetting =>
  isMealTime(time) ? { ...meal, time } : meal
