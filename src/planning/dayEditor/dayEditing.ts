import { createDefaultMealPlans } from '../../domain/meals'
import { getPlanWeekday } from '../../domain/planDates'
import type { MealPlans, MealSetting, Plan, PlanRecipeRef } from '../../domain/records'

/** A day and which recipes each of its meals holds, in their order. */
export interface PlanSnapshot {
  selectedDate: string
  mealPlans: { mealId: string; recipeIds: number[] }[]
}

export function buildPlanSnapshot(day: { selectedDate: string; mealPlans: MealPlans }): PlanSnapshot {
  const mealPlans = Object.entries(day.mealPlans).map(([mealId, { recipes }]) => ({
    mealId,
    recipeIds: recipes.map(recipe => recipe.id),
  }))
  return {
    selectedDate: day.selectedDate,
    mealPlans: mealPlans.sort((a, b) => a.mealId.localeCompare(b.mealId)),
  }
}

/** An empty meal only says that it was configured at that time: no difference for whoever cooks. */
function snapshotOfDishes({ date, mealPlans }: Pick<Plan, 'date' | 'mealPlans'>): PlanSnapshot {
  const filled = Object.entries(mealPlans).filter(([, { recipes }]) => recipes.length > 0)
  return buildPlanSnapshot({ selectedDate: date, mealPlans: Object.fromEntries(filled) })
}

export function isSamePlanSnapshot(a: PlanSnapshot, b: PlanSnapshot): boolean {
  return JSON.stringify(a) === JSON.stringify(b)
}

export interface DayEditing {
  date: string
  mealPlans: MealPlans
  phase: 'loading' | 'failed' | 'ready' | 'saving'
  /**
   * The day as it was last loaded or saved. While there is none, the meals may still be those of another day:
   * they can be neither changed nor saved.
   */
  stored: PlanSnapshot | null
}

export function hasUnsavedMeals(day: DayEditing): boolean {
  return day.stored !== null && !isSamePlanSnapshot(day.stored, snapshotOfDishes(day))
}

export const unopenedDay = (date: string): DayEditing => ({
  date,
  mealPlans: {},
  phase: 'loading',
  stored: null,
})

export interface PlanStore {
  getPlan: (id: string) => Promise<Plan | null>
  getPlanByDate: (date: string) => Promise<Plan | null>
  /** True when there was no plan at all before. */
  addPlan: (plan: Plan) => Promise<boolean>
  updatePlan: (plan: Plan) => Promise<boolean>
}

interface SaveOptions {
  mealSettings: MealSetting[]
  /** Asks whether a stored plan that the user hasn't seen here may make room for this one. */
  mayReplace: () => Promise<boolean>
}

interface DayEditorOptions {
  /** This plan moves along when another date is chosen. Without one, each date opens its own plan. */
  editId?: string
  store: PlanStore
  show: (day: DayEditing) => void
}

/** Loads, changes and saves the plan of one day, and never one day's meals under another day's name. */
export function createDayEditor(day: DayEditing, { editId, store, show }: DayEditorOptions) {
  let latestLoad = 0

  function change(changes: Partial<DayEditing>) {
    day = { ...day, ...changes }
    show(day)
  }

  async function load(date: string): Promise<void> {
    const thisLoad = ++latestLoad
    change({ date, phase: 'loading', stored: null })
    try {
      const plan = await (editId ? store.getPlan(editId) : store.getPlanByDate(date))
      if (thisLoad !== latestLoad) return
      const loaded = { date: plan?.date ?? date, mealPlans: plan?.mealPlans ?? {} }
      change({ ...loaded, phase: 'ready', stored: snapshotOfDishes(loaded) })
    } catch (error) {
      if (thisLoad !== latestLoad) return
      console.error('Load plan error:', error)
      change({ phase: 'failed' })
    }
  }

  return {
    /** The screen comes into view: shows what is stored by now, unless something is still unsaved. */
    async open(today: string): Promise<void> {
      if (day.phase !== 'saving' && !hasUnsavedMeals(day)) await load(editId ? day.date : today)
    },
    retry: () => load(day.date),
    async chooseDate(date: string): Promise<void> {
      if (day.phase === 'saving') return
      if (!editId) await load(date)
      else if (day.phase === 'ready') change({ date })
    },
    fillMeal(mealId: string, recipes: PlanRecipeRef[]): void {
      if (day.phase !== 'ready') return
      const planned = recipes.map(({ id, name, category }) => ({ id, name, category }))
      change({ mealPlans: { ...day.mealPlans, [mealId]: { id: mealId, recipes: planned } } })
    },
    /** Undefined when nothing was saved. */
    async save({ mealSettings, mayReplace }: SaveOptions): Promise<{ isFirstPlan: boolean } | undefined> {
      const { date, stored } = day
      if (day.phase !== 'ready' || !stored) return
      change({ phase: 'saving' })
      try {
        const there = await store.getPlanByDate(date)
        const isKnown = !there || isSamePlanSnapshot(snapshotOfDishes(there), stored)
        if (!isKnown && !(await mayReplace())) return
        const plan = {
          id: editId ?? there?.id ?? date,
          date,
          weekday: getPlanWeekday(date) ?? '',
          mealPlans: withEveryMeal(day.mealPlans, mealSettings),
        }
        const isFirstPlan = await (editId ? store.updatePlan(plan) : store.addPlan(plan))
        change({ stored: snapshotOfDishes(plan) })
        return { isFirstPlan }
      } finally {
        change({ phase: 'ready' })
      }
    },
  }
}

/** The configured meals first, then those that are no longer configured. */
export function withEveryMeal(mealPlans: MealPlans, mealSettings: MealSetting[]): MealPlans {
  return { ...createDefaultMealPlans(mealSettings), ...mealPlans }
}

/** Meals that are switched off or gone show only while they hold something. */
export function listShownMeals(mealPlans: MealPlans, mealSettings: MealSetting[]): string[] {
  const enabled = mealSettings.filter(meal => meal.enabled).map(meal => meal.id)
  const filled = Object.keys(mealPlans).filter(id => mealPlans[id]?.recipes.length)
  return [...new Set([...enabled, ...filled])]
}
