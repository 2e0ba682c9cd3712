// Finds single things in a page's HTML without understanding the whole. Pages are large, broken, or made to keep the
// app busy: every reader here goes over a page from front to back and doesn't return to what it has passed.

export interface Tag {
  name: string
  /** The quoted ones in their order, names in lower case, values as written. */
  attributes: [name: string, value: string][]
  /** Where the tag begins, and where what follows it does. */
  start: number
  end: number
}

/** No tag has more that anybody reads. */
const MOST_ATTRIBUTES = 100

/** The start tags with one of these names ("div|span"). */
export function* readTags(html: string, names: string): Generator<Tag> {
  const opening = new RegExp(`<(${names})(?=[\\s/>])`, 'gi')
  // A whole attribute at once, so that a ">" in its value doesn't end the tag.
  const part = /\s([a-z_:][-\w:.]*)\s*=\s*(?:"([^"]*)"|'([^']*)')|>/gi
  for (let found = opening.exec(html); found; found = opening.exec(html)) {
    const attributes: Tag['attributes'] = []
    part.lastIndex = opening.lastIndex
    let next = part.exec(html)
    while (next?.[1] && attributes.length < MOST_ATTRIBUTES) {
      attributes.push([next[1].toLowerCase(), next[2] ?? next[3] ?? ''])
      next = part.exec(html)
    }
    const end = next ? html.indexOf('>', next.index) + 1 : 0
    // No tag ends after this one.
    if (!end) return
    yield { name: found[1]?.toLowerCase() ?? '', attributes, start: found.index, end }
    opening.lastIndex = end
  }
}

export const attributeOf = (tag: Tag, wanted: string): string =>
  tag.attributes.find(([name]) => name === wanted)?.[1] ?? ''

/** Tells whether a tag has this class. "ing" is also found in "ing-name". */
export function hasClass(name: string): (tag: Tag) => boolean {
  const word = new RegExp(`\\b${name}\\b`, 'i')
  return tag => word.test(attributeOf(tag, 'class'))
}

/** The first tags that are wanted, up to so many. */
export function findTags(html: string, names: string, isWanted: (tag: Tag) => boolean, most: number): Tag[] {
  const wanted: Tag[] = []
  for (const tag of readTags(html, names)) if (isWanted(tag) && wanted.push(tag) === most) break
  return wanted
}

/** What wanted elements hold, up to the next end tag of the same name, whatever is nested in them. */
export function* readElements(
  html: string,
  names: string,
  isWanted: (tag: Tag) => boolean,
): Generator<{ tag: Tag; content: string }> {
  const endTags = new Map<string, RegExpExecArray | null>()
  let from = 0
  for (const tag of readTags(html, names)) {
    if (tag.start < from || !isWanted(tag)) continue
    let endTag = endTags.get(tag.name)
    if (endTag === undefined || (endTag && endTag.index < tag.end)) {
      const pattern = new RegExp(`</${tag.name}\\s*>`, 'gi')
      pattern.lastIndex = tag.end
      endTag = pattern.exec(html)
      endTags.set(tag.name, endTag)
    }
    if (!endTag) continue
    from = endTag.index + endTag[0].length
    yield { tag, content: html.slice(tag.end, endTag.index) }
  }
}

/** The first of them; the empty text without one. */
export function readElement(html: string, names: string, isWanted: (tag: Tag) => boolean): string {
  for (const { content } of readElements(html, names, isWanted)) return content
  return ''
}

/** The text without these elements and what is in them. */
export function removeElements(html: string, name: string): string {
  const opening = new RegExp(`<${name}(?=[\\s/>])`, 'i')
  const pieces = html.split(new RegExp(`</${name}\\s*>`, 'i'))
  const rest = pieces.pop()
  return (
    pieces
      .map(piece => {
        const start = piece.search(opening)
        return start < 0 ? `${piece} ` : piece.slice(0, start)
      })
      .join('') + rest
  )
}

/** Puts a space in the place of every tag. */
export function replaceTags(html: string): string {
  // Without a ">" ahead, each "<" would be followed to the end of the page.
  const end = html.lastIndexOf('>') + 1
  return html.slice(0, end).replace(/<[^>]+>/g, ' ') + html.slice(end)
}

/** One after the other, so that what was escaped twice is read, too. */
export const decodeEntities = (text: string): string =>
  text
    .replaceAll('&nbsp;', ' ')
    .replaceAll('&amp;', '&')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>')
    .replaceAll('&quot;', '"')

/** Numbered characters, "&#39;" or "&#x27;". A number that stands for none stays as it is. */
export const decodeCharacterReferences = (text: string): string =>
  text.replace(/&#(?:(\d+)|x([\da-f]+));/gi, (reference, decimal, hexadecimal) => {
    const code = decimal ? Number(decimal) : Number.parseInt(hexadecimal, 16)
    const isCharacter = code > 0 && code <= 0x10ffff && !(code >= 0xd800 && code <= 0xdfff)
    return isCharacter ? String.fromCodePoint(code) : reference
  })

/** Pages have some dozens. */
const MOST_META_TAGS = 500

export const readMetaTags = (html: string): Tag[] => findTags(html, 'meta', () => true, MOST_META_TAGS)

/** What a page says of itself in a meta tag. */
export interface MetaContent {
  content: string
  /** Whether the content stands before the name. */
  isReversed: boolean
}

/** The contents of the meta tags with one of these names, in the order of the page. */
export function readMetaContents(html: string, ...wanted: string[]): MetaContent[] {
  return readMetaTags(html).flatMap(({ attributes }) => {
    const named = attributes.findIndex(
      ([name, value]) => /^(?:property|name)$/.test(name) && wanted.includes(value.toLowerCase()),
    )
    const contents = attributes.flatMap(([name, content], index) =>
      name === 'content' ? [{ content, isReversed: index < named }] : [],
    )
    const content = contents.find(({ isReversed }) => !isReversed) ?? contents[0]
    return named >= 0 && content ? [content] : []
  })
}

/** Those that count where a page should say a thing once: the first one written as usual, and the first reversed. */
export const firstMetaContents = (html: string, ...wanted: string[]): MetaContent[] => {
  const contents = readMetaContents(html, ...wanted)
  return [false, true].flatMap(isReversed => contents.find(meta => meta.isReversed === isReversed) ?? [])
}
