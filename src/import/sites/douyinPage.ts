/*
 * Finds the video and the cover in a Douyin page by going from well-formed data to looser matches
 * in the raw text. Both searches read the same JSON scripts through readDataScript and fall back
 * to regular expressions over the HTML. The video search also reads a meta tag before the scripts
 * and the router data after them. Nothing is requested, and a page without a match gives null.
 */
import { isRecord, parseJson } from '../../domain/json'
import {
  DOUYIN_IMAGE_HOST_PATTERNS,
  DOUYIN_IMAGE_LABEL,
  DOUYIN_VIDEO_DOMAIN,
} from '../../domain/platformHosts'
import { firstLabel } from '../../domain/webAddresses'
import { decodeAddress, walkJson } from '../pages/pageData'
import { attributeOf, firstMetaContents, readElement } from '../pages/pageTags'

/** The scripts in which Douyin's pages keep their data, the surest first. */
const DATA_SCRIPTS = ['RENDER_DATA', 'SIGI_STATE', '__NEXT_DATA__']
/**
 * In order of preference within one object; the same keys build the pattern for raw text below.
 */
const COVER_KEYS = ['origin_cover', 'cover', 'dynamic_cover']
/**
 * The text is taken up to the first closing brace, so a list behind a nested object isn't seen.
 * The g flag is required by matchAll.
 */
const COVER_OBJECTS = new RegExp(`"(?:${COVER_KEYS.join('|')})"\\s*:\\s*\\{([^}]*)`, 'g')
/**
 * Without the g flag, so that each exec starts at the beginning of its text.
 */
const FIRST_OF_LIST = /"url_list"\s*:\s*\[\s*"(https?:[^"]+)/
const VIDEO_MARK = new RegExp(`v26|aweme|v3|${firstLabel(DOUYIN_VIDEO_DOMAIN)}`)
const PICTURE = /\.(?:jpe?g|webp|png)(?:\?|$)/i
/** In the addresses of pictures that don't show the video. */
const ORNAMENT = /avatar|icon|logo|thumb_small/i

/** The address of a page's video, the copy without a watermark. */
export function extractDouyinVideoUrl(html: string, _pageUrl: string): string | null {
  const address = findVideoUrl(html)
  return address && decodeAddress(address).replaceAll('/playwm/', '/play/')
}

function findVideoUrl(html: string): string | null {
  const own = firstMetaContents(html, 'og:video').find(({ content }) => /douyin|\.mp4/.test(content))
  if (own) return own.content
  // The scripts come in the order of DATA_SCRIPTS, wherever they stand in the page, and the router
  // data last. One that is missing or unreadable is null and yields nothing.
  for (const data of [...DATA_SCRIPTS.map(id => readDataScript(html, id)), readRouterData(html)]) {
    const found = findVideoUrlInObj(data)
    if (found) return found
  }
  // Only the first list of the raw text counts. If it starts with a picture, later lists aren't
  // tried and the search moves on to bare addresses.
  const [, listed] = FIRST_OF_LIST.exec(html) ?? []
  if (isVideoAddress(listed)) return listed
  for (const [stretch] of html.matchAll(/https?:\/\/[^\s"']+/gi)) {
    const mark = stretch.search(VIDEO_MARK)
    if (mark >= 0 && stretch.includes('.mp4', mark)) return stretch.split(/&quot;|>/)[0] ?? null
  }
  return null
}

function findVideoUrlInObj(data: unknown): string | null {
  for (const value of walkJson(data)) {
    if (!isRecord(value)) continue
    const addresses = Array.isArray(value.url_list) ? value.url_list : []
    // The list goes before the single url, and the first entry that looks like a video wins, so
    // pictures in the same list are skipped.
    const found = [...addresses, value.url].find(isVideoAddress)
    if (found) return found
  }
  return null
}

const isVideoAddress = (value: unknown): value is string =>
  typeof value === 'string' && /play|\.mp4/.test(value)

/** The picture that a video shows before it plays. */
export function extractDouyinCoverUrl(html: string): string | null {
  for (const id of DATA_SCRIPTS) {
    const cover = findCoverUrlInObj(readDataScript(html, id))
    if (cover) return cover
  }
  for (const [, cover = ''] of html.matchAll(COVER_OBJECTS)) {
    const [, listed] = FIRST_OF_LIST.exec(cover) ?? []
    // A cover without a list is passed over, but the first one with a list decides: if that is an
    // .mp4, the break leaves the rest to the loose pictures.
    if (!listed) continue
    if (isCoverAddress(listed)) return decodeAddress(listed)
    break
  }
  for (const pictures of [readPictures(html), readEscapedPictures(html)]) {
    // Where the first one is somebody's portrait, so are those behind it.
    for (const picture of pictures) {
      if (!ORNAMENT.test(picture)) return picture
      break
    }
  }
  return null
}

/**
 * The order of COVER_KEYS holds only inside one object. An object met earlier in the walk wins
 * with any of its keys over a later one.
 */
function findCoverUrlInObj(data: unknown): string | null {
  for (const value of walkJson(data)) {
    if (!isRecord(value)) continue
    for (const key of COVER_KEYS) {
      const cover = value[key]
      const addresses = isRecord(cover) && Array.isArray(cover.url_list) ? cover.url_list : []
      const found = addresses.find(isCoverAddress)
      if (found) return found
    }
  }
  return null
}

const isCoverAddress = (value: unknown): value is string =>
  typeof value === 'string' && value.startsWith('http') && !value.includes('.mp4')

function* readPictures(html: string): Generator<string> {
  for (const [stretch] of html.matchAll(/https?:\/\/[^\s"'<>]+/gi)) {
    const [address = ''] = stretch.split('&quot;')
    const host = address.split('/')[2] ?? ''
    if (PICTURE.test(address) && DOUYIN_IMAGE_HOST_PATTERNS.some(pattern => pattern.test(host))) {
      yield decodeAddress(address)
    }
  }
}

function* readEscapedPictures(html: string): Generator<string> {
  for (const [stretch] of html.matchAll(/https?:\\u002f\\u002f[^\s"']+/gi)) {
    // The slashes are still escaped here, so the host can't be split off and the label is looked
    // for in the whole stretch.
    if (stretch.includes(DOUYIN_IMAGE_LABEL) && PICTURE.test(stretch)) yield decodeAddress(stretch)
  }
}

/** Some of these scripts are written as part of an address, with "%22" for a quote. */
function readDataScript(html: string, id: string): unknown {
  // Tried as it stands first. Decoding percents at once would alter plain JSON, where an address
  // may rightly contain "%25".
  const content = readElement(html, 'script', tag => attributeOf(tag, 'id') === id)
  return parseJson(content, null) ?? parseJson(decodePercents(content), null)
}

function decodePercents(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    // decodeURIComponent throws on a malformed escape such as a lone "%"; the empty text then
    // counts as unreadable.
    return ''
  }
}

function readRouterData(html: string): unknown {
  const [assignment = ''] = /window\._ROUTER_DATA\s*=\s*/.exec(html) ?? []
  // Without the assignment this is the whole page, but the last line then returns null whatever
  // the search found.
  const content = html.slice(html.indexOf(assignment) + assignment.length)
  // The index is that of the closing brace, so end + 1 keeps it and drops the semicolon: in
  // '{"a":1};</script>' it is 6, and 7 characters are taken. Without an end it is -1, which leaves
  // an empty text to parse.
  const end = content.search(/\};?\s*(?:window|<\/script>)/)
  return assignment ? parseJson(content.slice(0, end + 1), null) : null
}
