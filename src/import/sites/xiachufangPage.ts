/*
 * Reads the steps and the cover out of a recipe page's raw HTML by tags, classes and style rules,
 * without building a document tree. Steps come from the blocks of the step list, and if there are
 * none, from pictures tied to a step's number. For the cover, a generator yields addresses from
 * the most specific place to the most general, and the first one on the site's image domain is
 * taken.
 */
import { XIACHUFANG_IMAGE_DOMAIN } from '../../domain/platformHosts'
import { firstLabel, isHostOrSubdomain, parseWebAddress } from '../../domain/webAddresses'
import { LONGEST_TEXT, MOST_LINES } from '../extraction/textLimits'
import { decodeAddress } from '../pages/pageData'
import { extractOgImageUrl } from '../pages/pageImages'
import {
  attributeOf,
  decodeCharacterReferences,
  decodeEntities,
  findTags,
  hasClass,
  readElement,
  readTags,
  replaceTags,
  type Tag,
} from '../pages/pageTags'

export interface XiachufangHtmlStep {
  /** Empty where a step has only its picture. */
  description: string
  /**
   * Absent where no picture was found. The step itself stays in the list, so that positions still
   * match.
   */
  imageUrl?: string
}

const IMAGE_LABEL = firstLabel(XIACHUFANG_IMAGE_DOMAIN)
const PICTURES = 'mip-img|img'
/**
 * Used with matchAll alone, which works on a copy. With exec or test the g flag would carry
 * lastIndex from one page to the next.
 */
const BACKGROUND = /background-image\s*:\s*url\(([^)]+)/gi
/** A page has one cover, and maybe those of dishes beside it. */
const MOST_COVERS = 20

/** A text of the page as people see it, with its line breaks. */
export const decodeHtml = (html: string): string =>
  decodeCharacterReferences(decodeEntities(replaceTags(html.replace(/<br\s*\/?>/gi, '\n'))))
    .replaceAll('&apos;', "'")
    .replaceAll('\u00A0', ' ')
    .replace(/\s{2,}|\t/g, space => (space.includes('\n') ? '\n' : ' '))
    .trim()

/** The steps of a recipe page. Where they can't be told apart, the pictures that have a step's number. */
export function extractXiachufangStepsFromHtml(html: string): XiachufangHtmlStep[] {
  // Blocks count even when they are empty, so one block is enough to keep the numbered pictures
  // from being read.
  const steps = splitSteps(html)
  return steps.length ? steps.map(readStep) : readStepPictures(html)
}

function splitSteps(html: string): string[] {
  const [list] = findTags(html, 'div', tag => attributeOf(tag, 'class').includes('recipe-steps'), 1)
  if (!list) return []
  // Without a closing section indexOf gives -1, which Math.max turns into an empty block: no
  // steps, rather than a slice counted from the page's end.
  const block = html.slice(list.end, Math.max(list.end, html.indexOf('</section>', list.end)))
  const steps = findTags(block, 'div', isStep, MOST_LINES)
  // A step lasts from the end of its own tag to the start of the next step's. For the last one the
  // end is undefined, which slices to the end of the block.
  return steps.map(({ end }, index) => block.slice(end, steps[index + 1]?.start))
}

/** "recipe-step step": what belongs to a step has the word only once. */
const isStep = (tag: Tag): boolean => (attributeOf(tag, 'class').match(/\bstep\b/gi)?.length ?? 0) > 1

function readStep(html: string): XiachufangHtmlStep {
  // decodeHtml turns br into a line break, and the replacement below makes that a space, so a step
  // is always a single line.
  const text = decodeHtml(readElement(html, 'p', hasClass('step-text')))
  const picture = readStepPicture(html)
  return {
    description: text.replace(/\s+/g, ' ').slice(0, LONGEST_TEXT),
    imageUrl: picture && decodeAddress(picture),
  }
}

function readStepPicture(html: string): string | undefined {
  const pictures = [...readTags(html, PICTURES)].map(tag => ({ tag, address: attributeOf(tag, 'src') }))
  const backgrounds = [...html.matchAll(BACKGROUND)].map(([, address = '']) => address)
  // A mip-img with a full address wins whatever its host. Otherwise the address must contain the
  // image label, and picture tags go before backgrounds, so a foreign placeholder is passed over.
  return (
    pictures.find(({ tag, address }) => tag.name === 'mip-img' && address.startsWith('https://'))?.address ??
    [...pictures.map(({ address }) => address), ...backgrounds].find(address => address.includes(IMAGE_LABEL))
  )
}

function readStepPictures(html: string): XiachufangHtmlStep[] {
  // Keyed by the step's number, since neither the tags nor the style rules need to stand in the
  // order of the steps.
  const pictures = new Map<number, string>()
  const places = [...html.matchAll(/\sid="step-cover-(\d+)"/gi)]
  let next = 0
  for (const picture of readTags(html, PICTURES)) {
    const address = attributeOf(picture, 'src')
    if (!address.startsWith('https://')) continue
    // Places and pictures both come in page order, so next only moves forward. Each place before a
    // picture is used up by it, even if the picture is from another domain and nothing is set.
    // With places 3 and 1, each followed by its picture, the map gets 3 and then 1.
    for (let place = places[next]; place && place.index < picture.start; place = places[++next]) {
      if (address.includes(XIACHUFANG_IMAGE_DOMAIN)) pictures.set(Number(place[1]), address)
    }
  }
  for (const [, step, rule = ''] of html.matchAll(/#step-cover-(\d+)\s*\{([^}]*)/gi)) {
    const [, address = ''] = [...rule.matchAll(BACKGROUND)][0] ?? []
    // A rule only fills a number that no picture tag has taken.
    const isFree = address.includes(XIACHUFANG_IMAGE_DOMAIN) && !pictures.has(Number(step))
    if (isFree) pictures.set(Number(step), address.trim())
  }
  // Compares numbers, because the default sort compares texts and would put step 10 before step 2.
  return [...pictures]
    .sort(([a], [b]) => a - b)
    .slice(0, MOST_LINES)
    .map(([, imageUrl]) => ({ description: '', imageUrl }))
}

/** The picture of the dish itself. Pictures from anywhere else are no cover. */
export function extractXiachufangCoverUrl(html: string, pageUrl: string): string | null {
  // The generator runs only as far as needed: once an address is accepted, the later places are
  // not searched.
  for (const candidate of readCoverCandidates(html, pageUrl)) {
    // Quotes must go before the slashes are looked at, as a style may hold '//host/1.jpg' within
    // quotes. The host can only be parsed once https: is in front.
    const address = decodeAddress(candidate)
      .replace(/^["']|["']$/g, '')
      .replace(/^\/\//, 'https://')
    // An empty candidate has no hostname and fails here, so the generator may yield empty texts
    // freely.
    if (isHostOrSubdomain(parseWebAddress(address)?.hostname ?? '', XIACHUFANG_IMAGE_DOMAIN)) return address
  }
  return null
}

function* readCoverCandidates(html: string, pageUrl: string): Generator<string> {
  const [, id] = /\/recipe\/(\d+)/.exec(pageUrl) ?? []
  const ownSelectors = id ? [`#recipe-cover-${id}`, `#recipe-tile-cover-${id}`] : []
  for (const selector of [...ownSelectors, '#recipe-detail-cover', '\\.recipe-cover']) {
    yield readRulePicture(html, selector)
  }
  const covers = findTags(html, '[a-z][\\w-]*', hasClass('recipe-cover'), MOST_COVERS)
  for (const cover of covers) yield* readCover(html, cover)
  yield extractOgImageUrl(html) ?? ''
}

/** The first address in a style rule of this selector that has one. */
function readRulePicture(html: string, selector: string): string {
  // The selector goes into the pattern as it is, hence the escaped dot of .recipe-cover. The word
  // boundary keeps recipe 12 from taking the rule of #recipe-cover-123.
  for (const [rule] of html.matchAll(new RegExp(`${selector}\\b[^}]*`, 'gi'))) {
    const [, address] = /url\(([^)]+)/i.exec(rule) ?? []
    if (address) return address
  }
  return ''
}

function* readCover(html: string, tag: Tag): Generator<string> {
  for (const [, address = ''] of attributeOf(tag, 'style').matchAll(BACKGROUND)) yield address
  const nearby = html.slice(tag.start, tag.end + 2000)
  // Counted from the start of nearby, not of the page. The closing tag ends the search, so a
  // picture behind an empty cover element isn't taken for the cover. If none is found in reach, a
  // shorter stretch of 800 characters is read.
  const end = nearby.indexOf(`</${tag.name}`)
  const content = end < 0 ? html.slice(tag.start, tag.end + 800) : nearby.slice(0, end)
  for (const picture of readTags(content, PICTURES)) {
    // The data attributes go first, since src may hold just a placeholder until the picture is
    // loaded. Only the first picture is asked.
    for (const name of ['data-original', 'data-src', 'src']) yield attributeOf(picture, name)
    return
  }
}
