/*
 * Builds a recipe from a page's markup alone and says by a confidence how complete it is.
 * parseXiachufangRecipeHtml gathers the raw texts, and buildDeterministicXiachufangRecipe
 * normalizes amounts, category and tags of that result. When a model has read the page instead,
 * the merge functions at the end add the page's steps and pictures to the model's recipe. Steps
 * and pictures are matched by position throughout, so the two lists have to stay equally long.
 */
import { distinctTexts } from '../../domain/distinctTexts'
import { normalizeCategoryFromAI, resolveRecipeCategoriesForAI } from '../extraction/categories'
import type { ExtractedRecipe } from '../extraction/extractedRecipe'
import { normalizeIngredientAmount } from '../extraction/ingredientAmounts'
import { normalizeRecipeTagsFromAI } from '../extraction/tags'
import { LONGEST_LINE, LONGEST_TEXT, MOST_LINES } from '../extraction/textLimits'
import {
  attributeOf,
  findTags,
  hasClass,
  readElement,
  readElements,
  readMetaContents,
} from '../pages/pageTags'
import { estimateDifficulty, estimateDuration } from './recipeEstimates'
import {
  decodeHtml,
  extractXiachufangCoverUrl,
  extractXiachufangStepsFromHtml,
  type XiachufangHtmlStep,
} from './xiachufangPage'

/** What a recipe's page says, read without a model. */
export interface XiachufangParsedRecipe {
  name: string
  ingredients: string[]
  steps: string[]
  /** For each step its picture, or nothing. */
  stepImageUrls: (string | undefined)[]
  description?: string
  image?: string
  /**
   * In the order of the page. The first one serves as the raw category later.
   */
  categoryHints: string[]
  duration: string
  difficulty: string
  /** From 0.3 to 1: how much of a recipe the page gave. */
  confidence: number
}

const MOST_HINTS = 5
const LONGEST_HINT = 8
/** What stands where a cook wrote no step. */
const NO_STEP = /^(?:步骤\s*\d+|快来试一试吧[!。！，]*|打开App|上传作品)$/

export function parseXiachufangRecipeHtml(html: string, pageUrl: string): XiachufangParsedRecipe | null {
  const name = extractClassText(html, 'h1', 'recipe-name').slice(0, LONGEST_LINE)
  const ingredients = parseIngredients(html)
  const blocks = extractXiachufangStepsFromHtml(html)
  // All three are required. A step that is only a picture still counts as a block here, though it
  // adds nothing to the confidence.
  if (!name || !ingredients.length || !blocks.length) return null

  // An empty step is numbered rather than dropped, or the pictures below would move to the wrong
  // steps.
  const steps = blocks.map(({ description }, index) => description || `步骤 ${index + 1}`)
  const description = extractClassText(html, 'section', 'recipe-desc').slice(0, LONGEST_TEXT)
  const image = extractXiachufangCoverUrl(html, pageUrl)
  const categoryHints = parseCategoryHints(html, name)
  // The estimates search all of this, so a time or technique named in the description counts as
  // well as one in a step.
  const text = [name, description, ...ingredients, ...steps, ...categoryHints].filter(Boolean).join('\n')
  // Counts the page's own descriptions, not the filled up steps.
  const meaningfulSteps = blocks.filter(({ description }) => isMeaningfulStep(description)).length
  // The shares add up to 1 at most. Ingredients stop counting at five (5 × 0.04 = 0.2) and steps
  // at six (6 × 0.05 = 0.3), and the cover and the description give 0.1 each.
  return {
    name,
    ingredients,
    steps,
    stepImageUrls: blocks.map(({ imageUrl }) => imageUrl),
    description: description || undefined,
    image: image ?? undefined,
    categoryHints,
    duration: estimateDuration(text, steps.length),
    difficulty: estimateDifficulty(text, steps.length),
    confidence: Math.min(
      1,
      0.3 +
        Math.min(0.2, 0.04 * ingredients.length) +
        Math.min(0.3, 0.05 * meaningfulSteps) +
        (image ? 0.1 : 0) +
        (description ? 0.1 : 0),
    ),
  }
}

const isMeaningfulStep = (text: string): boolean => text.length >= 4 && !NO_STEP.test(text)

const extractClassText = (html: string, names: string, className: string): string =>
  decodeHtml(readElement(html, names, hasClass(className)))

function parseIngredients(html: string): string[] {
  // Without that section the whole page is searched, so the classes alone must tell what an
  // ingredient is.
  const list = readElement(html, 'section', tag => attributeOf(tag, 'id') === 'ings') || html
  // The name in a line may end with the same tag as the line, which therefore lasts until the next one.
  const lines = findTags(list, 'a|div', hasClass('ing-line'), MOST_LINES)
  const ingredients = lines.map(({ end }, index) => {
    // Both names are looked for only within this line, so an ingredient without an amount can't
    // borrow the next one's. The last line runs to the end of the list.
    const line = list.slice(end, lines[index + 1]?.start)
    const parts = ['ing-name', 'ing-amount'].map(name => extractClassText(line, 'div|span', name))
    return parts.filter(Boolean).join(' ')
  })
  const found = readLines(ingredients)
  if (found.length) return found
  // Another layout, with each ingredient in a single element. It is read only if the lines gave
  // nothing, so the two never mix.
  const plainLines: string[] = []
  for (const { content } of readElements(list, 'a|span', hasClass('ing'))) {
    // push returns the new length, so the loop ends as soon as the limit is reached.
    if (plainLines.push(decodeHtml(content)) === MOST_LINES) break
  }
  return readLines(plainLines)
}

const readLines = (lines: string[]): string[] => distinctTexts(lines).map(line => line.slice(0, LONGEST_LINE))

/** What a page's keywords say beside the dish's own name: 家常菜, 下饭菜. */
function parseCategoryHints(html: string, name: string): string[] {
  // A keywords tag with empty content is passed over in favour of a later one.
  const keywords = readMetaContents(html, 'keywords').find(({ content }) => content)?.content ?? ''
  const words = decodeHtml(keywords)
    .slice(0, LONGEST_TEXT)
    .split(/[,，、|]/)
    .map(word =>
      word
        .trim()
        .replace(/的?(?:大全|做法|菜谱)$/, '')
        .replace(/^怎么做/, '')
        .trim(),
    )
  // Checked both ways: with the dish 番茄炒蛋, both 番茄炒蛋家常 and 番茄 are dropped. An empty word goes too,
  // since every text includes the empty one.
  const hints = words.filter(
    word => word.length <= LONGEST_HINT && !word.includes(name) && !name.includes(word),
  )
  return distinctTexts(hints).slice(0, MOST_HINTS)
}

/** Makes a recipe of a page that says enough, so that no model is asked. */
export function buildDeterministicXiachufangRecipe(
  parsed: XiachufangParsedRecipe,
  recipeCategories?: string[],
): ExtractedRecipe {
  const { name, steps, description, duration, difficulty, image, stepImageUrls, categoryHints } = parsed
  const ingredients = parsed.ingredients.map(normalizeIngredientAmount).filter(Boolean)
  // Without hints this is empty, and the category has to come from the other clues.
  const [rawCategory = ''] = categoryHints
  const clues = { name, tags: categoryHints, ingredients, steps, description, rawCategory }
  const category = normalizeCategoryFromAI(rawCategory, resolveRecipeCategoriesForAI(recipeCategories), clues)
  const recipe = { name, category, ingredients, steps, description, duration, difficulty }
  // Needs the category from above, so the tags come last. They are made from the hints and the
  // finished recipe together.
  const tags = normalizeRecipeTagsFromAI({ ...recipe, tags: categoryHints })
  return { ...recipe, tags, image, stepImageUrls }
}

/** Gives a recipe that a model read from a page the page's own step pictures, and the steps that it left out. */
export const mergeExtractedRecipeWithXiachufangSteps = (
  recipe: ExtractedRecipe,
  html: string,
): ExtractedRecipe => mergePageSteps(recipe, extractXiachufangStepsFromHtml(html))

export function mergePageSteps(recipe: ExtractedRecipe, pageSteps: XiachufangHtmlStep[]): ExtractedRecipe {
  // Nothing to add, so the recipe is returned as it is, with any pictures it already has.
  if (!pageSteps.length) return recipe
  // The longer list decides, so no step of either side is lost. A model's 1 step and a page's 3
  // give 3.
  const length = Math.max(recipe.steps.length, pageSteps.length)
  // Taken place by place: the model's text, else the page's, else a number. A step of mere spaces
  // counts as missing on either side.
  const steps = Array.from(
    { length },
    (_, index) => recipe.steps[index]?.trim() || pageSteps[index]?.description.trim() || `步骤 ${index + 1}`,
  )
  // Replaces whatever pictures the recipe had. Built from steps, the list has an entry for each
  // one, undefined where the page shows no picture.
  return { ...recipe, steps, stepImageUrls: steps.map((_, index) => pageSteps[index]?.imageUrl) }
}
