import { normalizeComparableText } from './comparableText'
import type { ExtractedRecipe } from './extractedRecipe'

// Pages with several dishes open with one or more covers and then show a picture of each dish, in the order in which
// their text names them. A model's choices may be missing, doubled or counted without the covers, so both are weighed
// against each other. All positions count from 0.

interface Dish {
  /** Its place among the recipes. */
  place: number
  /** Its place among the names that the text announces. */
  named?: number
  /** The picture that the model chose. There may be no such picture. */
  chosen?: number
}

interface Collection {
  dishes: Dish[]
  imageCount: number
  nameCount: number
}

const MOST_COVERS = 3

/** Gives each recipe a picture, as far as possible one of its own. A recipe that has one keeps it. */
export function bindRecipesToOwnImages(
  recipes: ExtractedRecipe[],
  images: string[],
  expectedNames: string[] = [],
  fallbackImage?: string,
): ExtractedRecipe[] {
  const nameKeys = expectedNames.map(normalizeComparableText)
  const dishes = recipes.map(({ name, sourceImageIndex }, place): Dish => {
    const key = normalizeComparableText(name)
    const named = key ? nameKeys.indexOf(key) : -1
    return {
      place,
      named: named < 0 ? undefined : named,
      chosen: sourceImageIndex === undefined ? undefined : sourceImageIndex - 1,
    }
  })
  const positions = choosePositions({ dishes, imageCount: images.length, nameCount: expectedNames.length })
  return recipes.map((recipe, place) => ({
    ...recipe,
    image: recipe.image || images[positions[place] ?? 0] || fallbackImage,
  }))
}

function choosePositions(collection: Collection): number[] {
  const { dishes, imageCount, nameCount } = collection
  const used = new Set<number>()
  const exists = (position?: number): position is number =>
    position !== undefined && position >= 0 && position < imageCount
  const isFree = (position?: number): position is number => exists(position) && !used.has(position)

  const choose = nameCount >= 2 && imageCount >= dishes.length ? chooseInOrder() : chooseAlone()
  return dishes.map(dish => {
    const position = choose(dish) ?? firstFree()
    used.add(position)
    return position
  })

  /** There are pictures for all, so no two dishes share one. */
  function chooseInOrder() {
    const choices = dishes.map(({ chosen }) => chosen).filter(exists)
    const allChose = choices.length === dishes.length
    // With pictures to spare, choices among the first ones only were counted without the covers.
    const missedCovers =
      allChose && imageCount > Math.min(nameCount, dishes.length) && Math.max(...choices) < dishes.length
    const trustsChoices =
      dishes.length > 1 && allChose && new Set(choices).size === choices.length && !missedCovers
    const covers = countCovers(collection, !missedCovers)
    return ({ place, named, chosen }: Dish) =>
      [
        trustsChoices ? chosen : undefined,
        named === undefined ? undefined : covers + named,
        covers + place,
        chosen,
      ].find(isFree)
  }

  function chooseAlone() {
    const offset = voteForOffset(collection)
    return ({ place, named, chosen }: Dish) => {
      if (exists(chosen)) return chosen
      if (exists(named)) return exists(named + offset) ? named + offset : named
      return isFree(place) ? place : undefined
    }
  }

  function firstFree(): number {
    for (let position = 0; position < imageCount; position++) if (!used.has(position)) return position
    return 0
  }
}

/** How many pictures come before that of the first dish. */
function countCovers({ dishes, imageCount, nameCount }: Collection, canAskChoices: boolean): number {
  const most = Math.min(MOST_COVERS, imageCount - dishes.length)
  const hints = listOffsets(dishes).filter(offset => offset >= 0 && offset <= most)
  if (!canAskChoices || hints.length < 2) return Math.min(imageCount > nameCount ? 1 : 0, most)
  let best = 0
  for (let covers = 1; covers <= most; covers++) if (score(covers) > score(best)) best = covers
  return best

  function score(covers: number): number {
    let sum = 0
    for (const { place, named, chosen } of dishes) {
      if (named === undefined || covers + named >= imageCount) continue
      if (chosen !== undefined) sum += Math.max(0, 3 - Math.abs(chosen - covers - named))
      if (named === place) sum += 1
    }
    return sum
  }
}

/** By how much most choices lie behind the places of the names; the first one to be voted for wins a tie. */
function voteForOffset({ dishes, imageCount, nameCount }: Collection): number {
  const votes = new Map<number, number>()
  for (const offset of listOffsets(dishes)) {
    if (offset >= -2 && offset <= 3) votes.set(offset, (votes.get(offset) ?? 0) + 1)
  }
  const [winner] = [...votes].sort(([, a], [, b]) => b - a)
  if (winner) return winner[0]
  const spare = imageCount - nameCount
  return nameCount >= 3 && (spare === 1 || spare === 2) ? 1 : 0
}

const listOffsets = (dishes: Dish[]) =>
  dishes.flatMap(({ named, chosen }) => (named === undefined || chosen === undefined ? [] : chosen - named))
