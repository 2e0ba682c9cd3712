import { foodKey } from '../../domain/foods'
import { createNameComparer } from '../../domain/nameOrder'
import type { Plan, Recipe, ShoppingItem } from '../../domain/records'
import { mergePlanIngredients } from './planIngredients'

type LibraryRecipe = Pick<Recipe, 'id' | 'name' | 'ingredients'>

/** The planned days and recipes that need an ingredient. */
export interface ShoppingSourceMeta {
  dates: Set<string>
  recipeNamesById: Map<number, string>
}

const createSourceMeta = (): ShoppingSourceMeta => ({ dates: new Set(), recipeNamesById: new Map() })

function mergeSourceMeta(target: ShoppingSourceMeta, source: ShoppingSourceMeta): void {
  for (const date of source.dates) target.dates.add(date)
  for (const [id, name] of source.recipeNamesById) target.recipeNamesById.set(id, name)
}

/** What one day's plan needs, by the name under which shopping rows are compared. */
function indexIngredients(plan: Plan, recipes: LibraryRecipe[]): Map<string, ShoppingSourceMeta> {
  const byCanonicalName = new Map<string, ShoppingSourceMeta>()
  for (const { name, recipes: users } of Object.values(
    mergePlanIngredients([plan.mealPlans], recipes),
  ).flat()) {
    const key = foodKey(name)
    const meta = byCanonicalName.get(key) ?? createSourceMeta()
    byCanonicalName.set(key, meta)
    mergeSourceMeta(meta, {
      dates: new Set([plan.date]),
      recipeNamesById: new Map(users.map(recipe => [recipe.id, recipe.name])),
    })
  }
  return byCanonicalName
}

/** Where the ingredient of each row is needed, by row id: a week's row in the whole week, a day's row on its day. */
export function findRowSources(
  rows: ShoppingItem[],
  plans: Plan[],
  recipes: LibraryRecipe[],
  weekKey: string | undefined,
): Map<number, ShoppingSourceMeta> {
  const index = plans.map(plan => ({ planId: plan.id, needs: indexIngredients(plan, recipes) }))
  const sources = new Map<number, ShoppingSourceMeta>()
  for (const { id, canonicalName, sourcePlanId } of rows) {
    if (!sourcePlanId) continue
    const key = foodKey(canonicalName)
    const meta = createSourceMeta()
    for (const { planId, needs } of index) {
      const need = (sourcePlanId === weekKey || sourcePlanId === planId) && needs.get(key)
      if (need) mergeSourceMeta(meta, need)
    }
    if (meta.dates.size > 0) sources.set(id, meta)
  }
  return sources
}

export interface ShoppingFilterOption {
  value: string
  label: string
  detail?: string
}

/** The days that rows were made for; rows of the whole week count for each of its days. */
export function listDateOptions(
  rows: ShoppingItem[],
  plans: Plan[],
  weekKey: string | undefined,
): ShoppingFilterOption[] {
  const rowSources = new Set(rows.map(row => row.sourcePlanId))
  const hasWeekRows = !!weekKey && rowSources.has(weekKey)
  return plans
    .filter(plan => hasWeekRows || rowSources.has(plan.id))
    .map(({ date, weekday }) => ({ value: date, label: weekday || date, detail: date }))
}

/** The recipes that rows are needed for, by name. */
export function listRecipeOptions(sources: Map<number, ShoppingSourceMeta>): ShoppingFilterOption[] {
  const names = new Map([...sources.values()].flatMap(meta => [...meta.recipeNamesById]))
  const compareNames = createNameComparer('zh-Hans-CN')
  return [...names]
    .map(([id, name]) => ({ value: String(id), label: name }))
    .sort((a, b) => compareNames(a.label, b.label))
}

export function searchRecipeOptions(options: ShoppingFilterOption[], search: string): ShoppingFilterOption[] {
  const text = search.trim().toLowerCase()
  return options.filter(option => option.label.toLowerCase().includes(text))
}

/** An option's value, or "all" when the filter is off. */
export interface ShoppingFilters {
  date: string
  recipe: string
}

export const NO_FILTERS: ShoppingFilters = { date: 'all', recipe: 'all' }

export function filterRows(
  rows: ShoppingItem[],
  { date, recipe }: ShoppingFilters,
  sources: Map<number, ShoppingSourceMeta>,
): ShoppingItem[] {
  if (date === 'all' && recipe === 'all') return rows
  return rows.filter(({ id }) => {
    const meta = sources.get(id)
    if (!meta) return false
    return (
      (date === 'all' || meta.dates.has(date)) &&
      (recipe === 'all' || meta.recipeNamesById.has(Number(recipe)))
    )
  })
}

export function listSourceNames(meta: ShoppingSourceMeta | undefined): string[] {
  return [...new Set(meta?.recipeNamesById.values())].filter(Boolean)
}

/** The first recipe and how many others there are: 番茄炒蛋 +2. */
export function formatRecipeSource([first = '', ...others]: string[]): string {
  return others.length > 0 ? `${first} +${others.length}` : first
}
