import { parseList } from '../../domain/json'
import {
  XIAOHONGSHU_IMAGE_DOMAIN,
  XIAOHONGSHU_NOTE_IMAGE_LABEL,
  XIAOHONGSHU_STATIC_LABEL,
} from '../../domain/platformHosts'
import { firstLabel } from '../../domain/webAddresses'
import { decodeAddress, extractBalancedSegment, readJsonTexts, walkJson } from './pageData'
import { firstMetaContents, readMetaContents } from './pageTags'

const MEDIA_LABEL = firstLabel(XIAOHONGSHU_IMAGE_DOMAIN)
const STATIC_HOST = `${XIAOHONGSHU_STATIC_LABEL}.${MEDIA_LABEL}`
const NOTE_IMAGES = new RegExp(
  `(?:https?:)?//${XIAOHONGSHU_NOTE_IMAGE_LABEL}(?:-[a-z]+)?\\.${MEDIA_LABEL}\\.[^\\s"'<>)\\]]+`,
  'g',
)
const OG_IMAGE = ['og:image', 'og:image:secure_url']
/** In the addresses of pictures that belong to a site and not to its recipe. */
const ORNAMENT = /favicon|icon|logo|avatar|thumb|placeholder/i
/** A page has a few lists of pictures. Looking for the ends of thousands would each time lead to the page's own. */
const MOST_OPEN_LISTS = 3

/** The picture that a page gives as its own. */
export function extractOgImageUrl(html: string): string | null {
  const contents = [...firstMetaContents(html, ...OG_IMAGE), ...firstMetaContents(html, 'twitter:image')]
  return contents.map(({ content }) => decodeAddress(content)).find(isFullAddress) ?? null
}

/**
 * The pictures that may show a page's recipe, in order. A note names each of its pictures several times, small and in
 * full: it is listed once, in full where that is to be had.
 */
export function extractAllImageUrls(html: string): string[] {
  const images: string[] = []
  const places = new Map<string, number>()
  const seen = new Set<string>()
  for (const found of readImageAddresses(html)) {
    const address = decodeAddress(found).replace(/^\/\//, 'https://')
    if (seen.has(address) || !isFullAddress(address) || isPartOfSite(address)) continue
    seen.add(address)
    const key = isNoteImage(address) ? xhsImageKey(address) : address
    const place = places.get(key)
    if (place === undefined) {
      places.set(key, images.length)
      images.push(address)
    } else if (isBetterQuality(address, images[place] ?? '')) {
      images[place] = address
    }
  }
  return images
}

/** From the surest source to the vaguest. */
function* readImageAddresses(html: string): Generator<string> {
  const ownImages = [...readMetaContents(html, ...OG_IMAGE)]
    .sort((a, b) => Number(a.isReversed) - Number(b.isReversed))
    .map(({ content }) => content)
  yield* extractXhsImageListUrls(html)
  yield* ownImages.filter(isNoteImage)
  yield* readNoteImages(html, 'url')
  for (const [address] of html.matchAll(NOTE_IMAGES)) if (isNoteImage(address)) yield address
  yield* readNoteImages(html, 'url_default|url_pre|url_size_large')
  yield* readPictureFiles(html)
  yield* ownImages.filter(address => !isNoteImage(address))
  const ownImage = extractOgImageUrl(html)
  if (ownImage && !isNoteImage(ownImage)) yield ownImage
}

/** One address for each picture in the lists of a note. */
function* extractXhsImageListUrls(html: string): Generator<string> {
  const list = /"imageList"\s*:\s*\[/g
  let openLists = 0
  for (let found = list.exec(html); found && openLists < MOST_OPEN_LISTS; found = list.exec(html)) {
    const start = list.lastIndex - 1
    const segment = extractBalancedSegment(html, start)
    if (!segment) openLists++
    list.lastIndex = start + (segment?.length ?? 1)
    for (const image of parseList(segment)) {
      const best = pickBestXhsImageUrl(collectXhsImageUrls(image))
      if (best) yield best
    }
  }
}

const collectXhsImageUrls = (value: unknown): string[] =>
  [...walkJson(value)]
    .filter(inner => typeof inner === 'string')
    .map(decodeAddress)
    .filter(isNoteImage)

const pickBestXhsImageUrl = (addresses: string[]): string | undefined =>
  addresses.find(address => !isPreview(address)) ?? addresses[0]

function* readNoteImages(html: string, keys: string): Generator<string> {
  for (const { value } of readJsonTexts(html, keys)) if (isNoteImage(value)) yield value
}

/** Addresses of files that are pictures by their names, without what a site adds to have them smaller. */
function* readPictureFiles(html: string): Generator<string> {
  for (const [stretch] of html.matchAll(/https?:\/\/[^\s"'<>)\]]+/gi)) {
    for (const address of stretch.split(/&quot;|(?=https?:\/\/)/i)) {
      const [file] = /^https?:[^?]+?\.(?:jpe?g|png|webp)(?![\w.])(?:\?.*)?/i.exec(address) ?? []
      if (file && !ORNAMENT.test(file)) yield file
    }
  }
}

/** The same for every address of one picture. */
function xhsImageKey(address: string): string {
  const [, name] =
    /\/notes_pre_post\/([^/!?]+)/i.exec(address) ?? /\/[\da-f]{32}\/([^/!?]+)/i.exec(address) ?? []
  return name ?? address
}

const isBetterQuality = (address: string, other: string): boolean => !isPreview(address) && isPreview(other)

const isPreview = (address: string): boolean => address.includes('_prv_')

const isNoteImage = (address: string): boolean =>
  address.includes(XIAOHONGSHU_NOTE_IMAGE_LABEL) && address.includes(MEDIA_LABEL) && !address.includes('.mp4')

const isFullAddress = (address: string): boolean => address.startsWith('http')

/** Scripts, styles and drawings. */
const isPartOfSite = (address: string): boolean =>
  address.includes(STATIC_HOST) || /\.(?:js|css)(?:$|[?"'])/.test(address)
