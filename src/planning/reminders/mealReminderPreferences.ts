import { isRecord, parseJson } from '../../domain/json'
import { addListener } from '../../domain/listeners'
import { DEFAULT_MEAL_SETTINGS, isMealTime } from '../../domain/meals'
import type { MealSetting } from '../../domain/records'
import { storage } from '../../platform/storage'

const STORAGE_KEY = 'meal_reminder_preferences_v1'

/** How many minutes before a meal its reminder may come. */
export const MEAL_REMINDER_LEAD_OPTIONS = [15, 30, 60]

interface MealReminder {
  /** Kept for the settings screen. Whether a meal is reminded of follows its meal setting. */
  enabled: boolean
  /** HH:MM */
  time: string
}

export interface MealReminderPreferences {
  /** Before each planned meal. */
  enabled: boolean
  /** On Sunday evening, when nothing is planned for the week to come. */
  planGapEnabled: boolean
  leadMinutes: number
  /** By meal id. */
  meals: Record<string, MealReminder>
}

export const DEFAULT_MEAL_REMINDER_PREFERENCES: MealReminderPreferences = {
  enabled: true,
  planGapEnabled: true,
  leadMinutes: 30,
  meals: {
    breakfast: { enabled: true, time: '08:00' },
    lunch: { enabled: true, time: '12:00' },
    dinner: { enabled: true, time: '18:30' },
  },
}

/** For meals that have no time of their own, by their place in the day. */
const FALLBACK_TIMES = ['08:00', '12:00', '18:00', '20:00']

function defaultTimeForMeal(mealId: string, position: number): string {
  const usual = DEFAULT_MEAL_SETTINGS.find(meal => meal.id === mealId)?.time
  return usual ?? FALLBACK_TIMES[position] ?? '20:00'
}

/** Complete preferences from whatever was stored, with a time for every meal of the day. */
export function normalizeMealReminderPreferences(
  value: unknown,
  mealSettings: MealSetting[] = [],
): MealReminderPreferences {
  const stored = isRecord(value) ? value : {}
  const meals = new Map<string, MealReminder>()
  for (const [id, meal] of Object.entries(isRecord(stored.meals) ? stored.meals : {})) {
    if (!isRecord(meal)) continue
    const time = isMealTime(meal.time) ? meal.time : defaultTimeForMeal(id, 0)
    meals.set(id, { enabled: meal.enabled !== false, time })
  }
  mealSettings.forEach(({ id, time }, position) => {
    if (meals.has(id)) return
    meals.set(id, { enabled: true, time: isMealTime(time) ? time : defaultTimeForMeal(id, position) })
  })
  const defaults = DEFAULT_MEAL_REMINDER_PREFERENCES
  for (const [id, meal] of Object.entries(defaults.meals)) {
    if (!meals.has(id)) meals.set(id, { ...meal })
  }
  const leadMinutes = MEAL_REMINDER_LEAD_OPTIONS.find(minutes => minutes === stored.leadMinutes)
  return {
    enabled: stored.enabled === undefined ? defaults.enabled : stored.enabled === true,
    planGapEnabled:
      stored.planGapEnabled === undefined ? defaults.planGapEnabled : stored.planGapEnabled === true,
    leadMinutes: leadMinutes ?? defaults.leadMinutes,
    meals: Object.fromEntries(meals),
  }
}

/** Never fails; gives a new record each time. */
export async function readMealReminderPreferences(
  mealSettings: MealSetting[] = [],
): Promise<MealReminderPreferences> {
  const text = await storage.getItem(STORAGE_KEY).catch(() => null)
  return normalizeMealReminderPreferences(parseJson(text, {}), mealSettings)
}

type PreferencesListener = (preferences: MealReminderPreferences) => void
const listeners = new Set<PreferencesListener>()

/** Fails when the preferences can't be stored; then nobody is told of them. */
export async function writeMealReminderPreferences(
  preferences: MealReminderPreferences,
  mealSettings: MealSetting[] = [],
): Promise<MealReminderPreferences> {
  const normalized = normalizeMealReminderPreferences(preferences, mealSettings)
  await storage.setItem(STORAGE_KEY, JSON.stringify(normalized))
  for (const listener of listeners) listener(normalized)
  return normalized
}

/** Tells of every write, wherever in the app it was made. */
export function subscribeMealReminderPreferences(listener: PreferencesListener): () => void {
  return addListener(listeners, listener)
}
