import { isRecord, parseJson } from '../../domain/json'
import { readBrokenJson } from '../brokenJson'
import { walkJson } from './pageData'
import { attributeOf, readElements, readTags, type Tag } from './pageTags'

/** What a site tells search engines of a recipe, under the names that schema.org has given. */
export type RecipeData = Record<string, unknown>

/** The recipes in a page's scripts or, where those have none, in the attributes of what is seen. */
export function* findRecipeData(html: string): Generator<RecipeData> {
  let isFound = false
  for (const recipe of readScripts(html)) {
    isFound = true
    yield recipe
  }
  if (!isFound) yield* readAttributes(html)
}

/** Types are written as "Recipe", "schema:Recipe" or a whole address, alone or in a list. */
export const isOfType = (value: unknown, type: string): value is RecipeData =>
  isRecord(value) && [value['@type']].flat().some(each => typeof each === 'string' && each.endsWith(type))

/** Of those that name a recipe, pages have one or two. */
const MOST_SCRIPTS = 10

function* readScripts(html: string): Generator<RecipeData> {
  if (!html.includes('ld+json')) return
  const holdsData = ({ start, end }: Tag) => html.slice(start, end).includes('ld+json')
  let count = 0
  let isMended = false
  for (const { content } of readElements(html, 'script', holdsData)) {
    if (!content.includes('Recipe')) continue
    if (++count > MOST_SCRIPTS) return
    let data = parseJson(content, null)
    // Mending takes its time, so only one of them gets it.
    if (data === null && !isMended) {
      data = readBrokenJson(content)
      isMended = true
    }
    for (const value of walkJson(data)) if (isOfType(value, 'Recipe')) yield value
  }
}

const RECIPE = /\bitemtype\s*=\s*["']https?:\/\/schema\.org\/Recipe["']/i
const PROPERTIES =
  /^(?:name|recipeYield|totalTime|prepTime|cookTime|recipeIngredient|ingredients|recipeInstructions)$/
/** Steps are the longest. */
const LONGEST_CONTENT = 20_000
/** Of all recipes of a page. */
const MOST_PROPERTIES = 1000

/** `<div itemscope itemtype="https://schema.org/Recipe"><h1 itemprop="name">红烧肉</h1>…` */
function* readAttributes(html: string): Generator<RecipeData> {
  const place = html.search(RECIPE)
  if (place < 0) return
  const page = html.slice(html.lastIndexOf('<', place))
  let recipe: Record<string, string[]> = {}
  let passed = 0
  let count = 0
  for (const tag of readTags(page, '[a-z]\\w{0,15}')) {
    const property = attributeOf(tag, 'itemprop')
    const type = attributeOf(tag, 'itemtype')
    if (tag.start < passed || !(type || PROPERTIES.test(property))) continue
    if (++count > MOST_PROPERTIES) break
    if (type.endsWith('/Recipe')) {
      yield recipe
      recipe = {}
      continue
    }
    const content = readContent(page, tag)
    passed = tag.end + content.length
    // What has a type of its own, such as the author, has also a name of its own.
    if (type && property !== 'recipeInstructions') continue
    const stated = attributeOf(tag, 'content') || attributeOf(tag, 'datetime') || content
    recipe[property] = [...(recipe[property] ?? []), stated]
  }
  yield recipe
}

/** What an element holds, others of its name included; nothing when it doesn't end soon. */
function readContent(html: string, { name, end }: Tag): string {
  const nearby = html.slice(end, end + LONGEST_CONTENT)
  let depth = 1
  for (const { index, 1: slash } of nearby.matchAll(new RegExp(`<(/?)${name}(?=[\\s/>])`, 'gi'))) {
    depth += slash ? -1 : 1
    if (depth === 0) return nearby.slice(0, index)
  }
  return ''
}
