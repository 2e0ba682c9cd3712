import { decodeInlineJsonText, readJsonTexts } from './pageData'
import { readPageRecipes, writePageRecipe } from './pageRecipes'
import { decodeEntities, readMetaTags, removeElements, replaceTags } from './pageTags'

/** What a model is given of a page. */
const LONGEST_PAGE_TEXT = 15_000
/** More don't fit. */
const MOST_TEXTS = 2000
const SUMMARIES = ['og:title', 'og:description', 'twitter:title', 'twitter:description', 'description']

/**
 * What a page says: the recipes that it states as data, its summary, the texts in its scripts, and what is seen of it.
 * Behind whole recipes the last two would only repeat them, among stories, comments and other dishes.
 */
export function extractPageText(html: string): string {
  const recipes = readPageRecipes(html)
  const parts = recipes.map(writePageRecipe)
  const summary = extractMetaContent(html)
  if (summary) parts.push(`【页面摘要】\n${summary}`)
  if (recipes.some(({ steps }) => steps.length > 0)) return parts.join('\n\n').slice(0, LONGEST_PAGE_TEXT)
  const body = extractFromInlineJson(html)
  if (body.length > 20) parts.push(`【正文】\n${body}`)
  const visible = readVisibleText(html)
  if (visible.length > 30) parts.push(visible)
  return parts.join('\n\n').slice(0, LONGEST_PAGE_TEXT)
}

function extractMetaContent(html: string): string {
  const summaries = new Set<string>()
  for (const { attributes } of readMetaTags(html)) {
    const [name, content] = attributes
    const isSummary =
      /^(?:property|name)$/.test(name?.[0] ?? '') && SUMMARIES.includes(name?.[1].toLowerCase() ?? '')
    if (!isSummary || content?.[0] !== 'content') continue
    const text = decodeEntities(content[1]).trim()
    if (text.length > 10) summaries.add(text)
  }
  return [...summaries].join('\n')
}

function extractFromInlineJson(html: string): string {
  const texts = new Set<string>()
  const seen = new Set<string>()
  for (const key of ['desc', 'title', 'content']) {
    for (const { value } of readJsonTexts(html, key)) {
      if (value.length <= 8 || seen.has(value)) continue
      const text = replaceTags(decodeInlineJsonText(value)).trim()
      if (text.length > 8 && text !== 'undefined') texts.add(text)
      if (seen.add(value).size === MOST_TEXTS) return [...texts].join('\n')
    }
  }
  return [...texts].join('\n')
}

function readVisibleText(html: string): string {
  const visible = ['script', 'style', 'noscript'].reduce(removeElements, html)
  const words: string[] = []
  for (const [word] of decodeEntities(replaceTags(visible)).matchAll(/\S+/g)) {
    if (words.push(word) === LONGEST_PAGE_TEXT) break
  }
  return words
    .join(' ')
    .replace(/加载中|Loading/gi, '')
    .trim()
}
