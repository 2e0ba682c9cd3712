/** Ends an address inside a text: white space, quotes, angle brackets and Chinese punctuation. */
const AFTER_ADDRESS = /[\s"'<>\\`\u200B-\u200D\u2060‘’“”…、。〈-】！，：；？]/
const BRACKETS = new Map(
  ['()', '[]', '{}', '（）', '［］', '｛｝'].map(pair => [pair.charAt(0), pair.charAt(1)]),
)
const CLOSING_BRACKETS = [...BRACKETS.values()]

/** By its beginning alone, which tells a picture on the web from one on the phone. */
export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address)

/** The text as an address of the web; null when it is none. */
export function parseWebAddress(text: string): URL | null {
  try {
    const url = new URL(text)
    return /^https?:$/.test(url.protocol) && url.host ? url : null
  } catch {
    return null
  }
}

/** The last one is what an emulator calls the machine that it runs on. */
const OWN_HOSTS = ['localhost', '127.0.0.1', '[::1]', '10.0.2.2']

/** Whether the address leads to this machine, as it would on any other to that one. */
export const isOwnMachine = (address: string): boolean =>
  OWN_HOSTS.includes(parseWebAddress(address)?.hostname ?? '')

/** Whether nobody between here and there can read along. This machine needs no encryption for that. */
export const isPrivateAddress = (address: string): boolean =>
  isOwnMachine(address) || parseWebAddress(address)?.protocol === 'https:'

/** Whether a host belongs to one of the domains: itself, or a host under it at any depth. */
export function isHostOrSubdomain(host: string, domains: string | string[]): boolean {
  const name = host.toLowerCase()
  return [domains].flat().some(domain => name === domain || name.endsWith(`.${domain}`))
}

/** "bilibili" of "bilibili.com". */
export const firstLabel = (domain: string): string => domain.split('.')[0] ?? domain

export interface AddressInText {
  value: string
  start: number
  /** Behind its last letter. */
  end: number
}

/** The first web address in a text: what other apps share has words around the link. */
export function extractFirstUrl(text: string): string | null {
  const [first] = findAddresses(text.trim())
  return first?.value ?? null
}

/** All web addresses in a text. One inside another, such as in its query, isn't counted. */
export const extractHttpUrlTokens = (text: string): AddressInText[] => [...findAddresses(text)]

/** The text without the web addresses in it. */
export function removeHttpUrls(text: string): string {
  const addresses = extractHttpUrlTokens(text)
  const pieces = [...addresses, { start: text.length }].map(({ start }, index) =>
    text.slice(addresses[index - 1]?.end, start),
  )
  return pieces.join('')
}

/** Nobody shares more, and 100,000 letters that only begin addresses would take minutes. */
const LONGEST_TEXT = 10_000

function* findAddresses(wholeText: string): Generator<AddressInText> {
  const text = wholeText.slice(0, LONGEST_TEXT)
  let lastEnd = 0
  for (const { index: start } of text.matchAll(/https?:\/\//gi)) {
    if (start < lastEnd) continue
    const value = readUrlCandidate(text, start)
    if (!parseWebAddress(value)) continue
    lastEnd = start + value.length
    yield { value, start, end: lastEnd }
  }
}

/** The address that begins there. A closing bracket that it didn't open belongs to the text around it. */
export function readUrlCandidate(text: string, start: number): string {
  const bracketsToClose: string[] = []
  let address = ''
  for (const character of text.slice(start)) {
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
