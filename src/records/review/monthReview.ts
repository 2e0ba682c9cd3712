import type { CookRecord, IngredientCategory } from '../../domain/records'
import type { MonthlyFoodStats, MonthlyIngredientStat } from '../monthlyFood'

/** For light and for dark screens; and for letters on light ones, where the first may be too pale. */
const CATEGORY_COLORS: Readonly<
  Record<IngredientCategory, readonly [light: string, dark: string, ink: string]>
> = {
  蔬菜: ['#49A078', '#58C08C', '#3A8060'],
  水果: ['#E56B6F', '#F18A8E', '#B75659'],
  肉类: ['#B65C50', '#D77B6E', '#B25A4E'],
  海鲜: ['#357ABD', '#6FA8DC', '#3376B7'],
  蛋奶: ['#D9A441', '#F1C45D', '#916E2C'],
  调料: ['#8B6F47', '#C19A5B', '#8B6F47'],
  粮食: ['#A06D3B', '#D7A65A', '#9A6939'],
  零食: ['#9C6ADE', '#B996F0', '#895DC3'],
  饮品: ['#308A9B', '#62B6C7', '#2C7E8D'],
  其他: ['#6F7782', '#A7AFBA', '#6D757F'],
}

/** Seasonings are never counted. */
const CHART_ORDER: IngredientCategory[] = [
  '肉类',
  '蔬菜',
  '水果',
  '海鲜',
  '蛋奶',
  '粮食',
  '零食',
  '饮品',
  '其他',
]

export function getCategoryColor(category: IngredientCategory, colorScheme: 'light' | 'dark'): string {
  const [light, dark] = CATEGORY_COLORS[category] ?? CATEGORY_COLORS.其他
  return colorScheme === 'dark' ? dark : light
}

export function getCategoryInk(category: IngredientCategory, colorScheme: 'light' | 'dark'): string {
  const [, dark, ink] = CATEGORY_COLORS[category] ?? CATEGORY_COLORS.其他
  return colorScheme === 'dark' ? dark : ink
}

/** Weeks are counted from the first of the month, from 0; the fifth holds what is left. */
export function getWeekOfMonth(date: string): number {
  const day = Number(date.slice(8, 10))
  return day > 0 ? Math.min(4, Math.ceil(day / 7) - 1) : 0
}

export function buildWeeklyCounts(records: Pick<CookRecord, 'date'>[]): number[] {
  const counts = [0, 0, 0, 0, 0]
  for (const { date } of records) {
    const week = getWeekOfMonth(date)
    counts[week] = (counts[week] ?? 0) + 1
  }
  return counts
}

export interface CategoryTotal {
  category: IngredientCategory
  total: number
}

/** How often each category was used, without those that weren't. */
export function buildCategoryTotals(
  ingredients: Pick<MonthlyIngredientStat, 'category' | 'count'>[],
): CategoryTotal[] {
  return CHART_ORDER.map(category => ({
    category,
    total: ingredients
      .filter(ingredient => ingredient.category === category)
      .reduce((sum, { count }) => sum + count, 0),
  })).filter(({ total }) => total > 0)
}

/** The more often an ingredient was used, the larger its name. */
export function getIngredientFontSize({ count }: { count: number }, highestCount: number): number {
  return Math.min(19, Math.max(13, 13 + 6 * Math.sqrt(count / highestCount)))
}

/** As much smaller as it takes for a name to fit into a width, down to where it is still readable. */
export function fitFontSize(name: string, fontSize: number, width: number): number {
  // Latin letters are about two thirds as wide as Chinese characters.
  const length = [...name].reduce((sum, letter) => sum + (letter > '\u2e7f' ? 1 : 0.66), 0)
  return Math.min(fontSize, Math.max(10, width / length))
}

/** The tile that was touched last: a photo or an ingredient. */
export interface Selection {
  photoId?: string
  ingredient?: string
}

export type Emphasis = 'marked' | 'dimmed' | undefined

/** Shows which ingredients went into the selected photo's meal, or which photos are of the ingredient's meals. */
export function createEmphasis(
  { photos, ingredients }: MonthlyFoodStats,
  { photoId, ingredient }: Selection,
) {
  const markedPhotos = ingredients.find(({ name }) => name === ingredient)?.photoIds ?? []
  const markedIngredients = ingredient
    ? [ingredient]
    : (photos.find(({ id }) => id === photoId)?.ingredients ?? [])
  const emphasize = (marked: string[], id: string): Emphasis =>
    marked.length === 0 ? undefined : marked.includes(id) ? 'marked' : 'dimmed'
  return {
    ofPhoto: (id: string) => emphasize(photoId ? [photoId] : markedPhotos, id),
    ofIngredient: (name: string) => emphasize(markedIngredients, name),
  }
}
