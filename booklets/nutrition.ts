import type { NutritionValues, StoredEntry, StoredNutrition } from '../src/curated/nutrition/nutritionTables'
import { NUTRITION_FIELDS } from '../src/domain/nutrition'
import type { RecipeNutrition } from '../src/domain/records'
import { FOODS, inMl, sumOf, weigh } from './foods'
import { ingredientOf } from './ingredientLine'
import { shippedTexts } from './recipeRecord'
import { type Booklet, type BookletRecipe, readBookletRecipes, readBooklets } from './recipes'

/**
 * How many of a booklet's recipes the app explains food by food instead of with a sum, and how. The counts are kept
 * when recipes change; which recipes they fall on is worked out.
 */
interface Plan {
  /** First come those of which nobody can say how much is eaten, such as what is fried in deep oil. */
  explained: number
  /** Of them, with the sum of what can be told. */
  partlySummed: number
  /** With one weight that is printed as 「适量」; the app puts it right. */
  corrected: number
  /** The app knows the recipes up to this number. */
  upTo?: number
}

const PLANS: Record<string, Plan> = {
  'dessert-baking': { explained: 15, partlySummed: 9, corrected: 5 },
  'dipping-sauces': { explained: 8, partlySummed: 8, corrected: 0 },
  drinks: { explained: 13, partlySummed: 7, corrected: 1 },
  festival: { explained: 19, partlySummed: 11, corrected: 2 },
  'baby-food': { explained: 107, partlySummed: 29, corrected: 126 },
  'home-cooking': { explained: 64, partlySummed: 48, corrected: 57 },
  'period-warm-food': { explained: 23, partlySummed: 12, corrected: 18, upTo: 32 },
}

/** Their sums stand in a table of their own. */
const OVERRIDDEN = new RegExp(
  `^(${[
    'baby-food-(023|210)-.*',
    'dessert-baking-(006|047|048)',
    'dipping-sauces-v2-029',
    'drinks-(028|033|039|042|046|050)',
    'festival-048',
    'quick-breakfast-044',
    'seasonal-(autumn-009|winter-027)',
  ].join('|')})$`,
)

/** What the figures of many entries rest on. */
const NOTES = {
  raw: '各食材按可食部分的生重计，数值取自食物成分表。',
  spoons: '用勺量的按一汤匙15ml、一茶匙5ml换算，其余按重量计。',
  fried: '炸油大半留在锅里，不计入小计。',
  brewed: '茶叶和咖啡渣不喝下，不计入小计。',
  leftBehind: '煮汤、焯水和腌制后留下的料，不计入小计。',
}

/** Foods that the tables list in many forms: the one that was taken. */
const FOOD_NOTES: Record<number, string> = {
  168389: '芦笋按生的可食部分计，取USDA食物编号168389。',
  171893: '速溶咖啡按干粉计，取USDA食物编号171893。',
}

/** Green tea. Its values are those of the drink. */
const BREWED_TEA = 171917

/** A dish of which more may stay behind than this share of its energy has no sum. */
const TOLD_WITHIN = 0.25

/** A recipe on the kitchen scales. */
interface Weighed {
  recipe: BookletRecipe
  /** Of what is surely eaten. */
  totals: NutritionValues
  /** The share of the energy in what may stay behind. */
  untold: number
  refs: [line: number, foodId: number][]
  /** The lines that the totals leave out. */
  excluded: number[]
}

function weighAll(recipe: BookletRecipe): Weighed {
  const { ingredients, notEaten = [] } = recipe
  const lines = ingredients.map((line, place) => {
    const { name = '', food = '' } = ingredientOf(line) ?? {}
    const weighed = weigh(line)
    // Water and salt hold nothing.
    const held = weighed?.food.values.some(value => value > 0) ? weighed : undefined
    return { place, held, isEaten: !notEaten.includes(name) && !notEaten.includes(food) }
  })
  const totals = sumOf(lines.flatMap(({ held, isEaten }) => (held && isEaten ? held : [])))
  const [calories] = sumOf(lines.flatMap(({ held }) => held ?? []))
  return {
    recipe,
    totals,
    untold: calories ? 1 - totals[0] / calories : 0,
    refs: lines.flatMap(({ place, held }) => (held ? [[place, held.food.id] as [number, number]] : [])),
    excluded: lines.filter(({ held, isEaten }) => !held || !isEaten).map(({ place }) => place),
  }
}

/** A cup of tea and nothing else. */
const isBrewed = ({ refs }: Weighed): boolean => refs.length === 1 && refs[0]?.[1] === BREWED_TEA

/** The less a sum would say, the sooner. The more foods a dish has, the more may be amiss in its sum. */
function byDoubt(one: Weighed, other: Weighed): number {
  return (
    Number(isBrewed(other)) - Number(isBrewed(one)) ||
    other.untold - one.untold ||
    Number(other.excluded.length > 0) - Number(one.excluded.length > 0) ||
    other.refs.length - one.refs.length ||
    (one.recipe.id < other.recipe.id ? -1 : 1)
  )
}

/** The place of the weight that is printed as 「适量」: the smallest, but never that of the first line. */
function vaguePlace({ ingredients }: BookletRecipe): number {
  const grams = ingredients.map(line => Number(/ ([\d.]+)g$/.exec(line)?.[1] ?? Number.POSITIVE_INFINITY))
  const smallest = Math.min(...grams.slice(1))
  return smallest === Number.POSITIVE_INFINITY ? -1 : grams.lastIndexOf(smallest)
}

/** What is known of a recipe's food values, and where. */
export interface RecipeValues {
  /** The lines as they are printed. */
  ingredients: string[]
  /** Printed beside them, in booklets that the back end serves. */
  stated: RecipeNutrition
  /** Kept in the app. */
  entry?: StoredEntry
  /** Kept in the app in place of an entry. */
  override?: StoredEntry
}

/** By recipe id, for a whole booklet. */
export function foodValuesOf(booklet: Booklet, recipes: BookletRecipe[]): Map<string, RecipeValues> {
  const all = recipes.map(weighAll)
  const plan = PLANS[booklet.id]
  const isKnown = ({ recipe: { id } }: Weighed) =>
    !OVERRIDDEN.test(id) && Number(/\d{3}/.exec(id)?.[0]) <= (plan?.upTo ?? 999)
  const known = all.filter(isKnown).toSorted(byDoubt)
  const isUntold = ({ untold }: Weighed) => untold > TOLD_WITHIN
  const explained = known.slice(0, plan?.explained ?? known.filter(isUntold).length)
  const partlySummed = explained.filter(({ excluded }) => excluded.length > 0).slice(0, plan?.partlySummed)
  // What has no sum anyway can do without the one that is printed.
  const corrected = [...known.slice(explained.length), ...explained]
    .filter(({ recipe }) => vaguePlace(recipe) > 0)
    .slice(0, plan?.corrected ?? 0)

  return new Map(all.map(weighed => [weighed.recipe.id, valuesOf(weighed)]))

  function valuesOf(weighed: Weighed): RecipeValues {
    const { recipe, totals } = weighed
    const { ingredients, steps } = shippedTexts(recipe)
    const texts = booklet.builtIn ? {} : { ingredients, steps }
    if (OVERRIDDEN.test(recipe.id)) return { ingredients, stated: {}, override: { ...texts, totals } }
    const place = corrected.includes(weighed) ? vaguePlace(recipe) : -1
    const line = ingredients[place]
    const vague = line?.replace(/ .*/, ' 适量')
    const entry: StoredEntry = {
      ...texts,
      ...(line && vague && { corrected: [place, vague, line] }),
      ...(explained.includes(weighed) ? explain(weighed, partlySummed.includes(weighed)) : { totals }),
      ...foodNoteOn(weighed),
    }
    return {
      // Desserts and drinks are printed with all weights.
      ingredients:
        vague && (!booklet.builtIn || booklet.id === 'festival')
          ? ingredients.with(place, vague)
          : ingredients,
      stated: line || isUntold(weighed) ? {} : asNutrition(totals),
      entry: known.includes(weighed) ? entry : undefined,
    }
  }
}

const asNutrition = (values: NutritionValues): RecipeNutrition =>
  Object.fromEntries(
    NUTRITION_FIELDS.flatMap(({ key, sourceKey }, place) => [
      [key, values[place]],
      [sourceKey, 'estimated'],
    ]),
  )

function explain(weighed: Weighed, isPartlySummed: boolean): StoredEntry {
  const { recipe, refs, excluded, totals } = weighed
  const spoons = recipe.ingredients.flatMap(line => {
    const ingredient = ingredientOf(line)
    if (!ingredient || ingredient.unit === 'ml') return []
    const ml = inMl(ingredient.quantity, ingredient.unit)
    return ml ? `${ingredient.food} ${ml} ml` : []
  })
  return {
    refs,
    ...(isPartlySummed && { subtotal: totals, excluded }),
    ...(spoons.length > 0 && { assumptions: spoons }),
    basis: noteOn(recipe, spoons.length > 0),
    ...(isBrewed(weighed) && { beverageRef: BREWED_TEA }),
  }
}

function noteOn({ pack, notEaten = [] }: BookletRecipe, hasSpoons: boolean): keyof typeof NOTES {
  if (notEaten.some(name => name.includes('油'))) return 'fried'
  if (notEaten.length > 0) return pack === 'drinks' ? 'brewed' : 'leftBehind'
  return hasSpoons ? 'spoons' : 'raw'
}

function foodNoteOn({ refs }: Weighed): Pick<StoredEntry, 'basis'> {
  const basis = refs.map(([, foodId]) => FOOD_NOTES[foodId]).find(Boolean)
  return basis ? { basis } : {}
}

/** What the app keeps of food values. */
export function nutritionData(): StoredNutrition {
  const values = readBooklets().flatMap(booklet => [...foodValuesOf(booklet, readBookletRecipes(booklet.id))])
  return {
    notes: NOTES,
    foods: Object.fromEntries(FOODS.map(({ id, values }) => [id, values])),
    overrides: Object.fromEntries(values.flatMap(([id, { override }]) => (override ? [[id, override]] : []))),
    recipes: Object.fromEntries(values.flatMap(([id, { entry }]) => (entry ? [[id, entry]] : []))),
  }
}
