/** Ends an address inside a text: white space, quotes, angle brackets and Chinese punctuation. */
const AFTER_ADDRESS = /[\s"'<>\\`\u200B-\u200D\u2060‘’“”…、。〈-】！，：；？]/
const BRACKETS = new Map(
  ['()', '[]', '{}', '（）', '［］', '｛｝'].map(pair => [pair.charAt(0), pair.charAt(1)]),
)
const CLOSING_BRACKETS = [...BRACKETS.values()]
/** Browsers and servers take no longer ones. */
const LONGEST_ADDRESS = 4000

/** The text as an address of the web; null when it is none. */
export function parseWebAddress(text: string): URL | null {
  try {
    const url = new URL(text)
    return /^https?:$/.test(url.protocol) && url.host ? url : null
  } catch {
    return null
  }
}

/**
 * Whether nobody between here and there can read along. This machine needs no encryption for that, nor does the
 * emulator, which knows the machine that it runs on by a name of its own.
 */
export function isPrivateAddress(address: string): boolean {
  const url = parseWebAddress(address)
  return (
    url?.protocol === 'https:' ||
    ['localhost', '127.0.0.1', '[::1]', '10.0.2.2'].includes(url?.hostname ?? '')
  )
}

/** Whether a host belongs to one of the domains: itself, or a host under it at any depth. */
export function isHostOrSubdomain(host: string, domains: string | string[]): boolean {
  const name = host.toLowerCase()
  return [domains].flat().some(domain => name === domain || name.endsWith(`.${domain}`))
}

/** The first web address in a text: what other apps share has words around the link. */
export function extractFirstUrl(text: string): string | null {
  for (const { value } of readHttpUrls(text)) return value
  return null
}

/** An address inside a text, and where it stands there. */
export interface UrlToken {
  value: string
  start: number
  end: number
}

export const extractHttpUrlTokens = (text: string): UrlToken[] => [...readHttpUrls(text)]

/** The text without the web addresses in it. */
export function removeHttpUrls(text: string): string {
  let kept = ''
  let from = 0
  for (const { start, end } of readHttpUrls(text)) {
    kept += text.slice(from, start)
    from = end
  }
  return kept + text.slice(from)
}

function* readHttpUrls(text: string): Generator<UrlToken> {
  let end = 0
  for (const { index: start } of text.matchAll(/https?:\/\//gi)) {
    // One that stands in the query of another is part of that.
    if (start < end) continue
    const value = readUrlCandidate(text, start)
    if (!parseWebAddress(value)) continue
    end = start + value.length
    yield { value, start, end }
  }
}

/** What may be an address from there on. A closing bracket that it didn't open belongs to the text around it. */
export function readUrlCandidate(text: string, start: number): string {
  const bracketsToClose: string[] = []
  let address = ''
  for (const character of text.slice(start, start + LONGEST_ADDRESS)) {
    if (AFTER_ADDRESS.test(character)) break
    const closing = BRACKETS.get(character)
    if (closing) bracketsToClose.push(closing)
    if (CLOSING_BRACKETS.includes(character)) {
      const opened = bracketsToClose.indexOf(character)
      if (opened < 0) break
      bracketsToClose.splice(opened, 1)
    }
    address += character
  }
  return address.replace(/[!,.:;?]+$/, '')
}
