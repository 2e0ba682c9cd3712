export const ILLUSTRATED_ICON_NAMES = [
  'book',
  'calendar',
  'diary',
  'settings',
  'tomato',
  'egg',
  'mushroom',
  'pumpkin',
  'carrot',
  'onion',
  'sprig',
  'salt',
  'chicken',
  'shrimp',
  'bowl',
  'camera',
] as const

export type IllustratedIconName = (typeof ILLUSTRATED_ICON_NAMES)[number]

const drawings: Partial<Record<IllustratedIconName, string>> = {}

/** The eyes of the drawings: in the dark they turn light and stay opaque, unlike the other fills. */
const INK = 'fill="#4F3534"'

const documents = new Map<string, string>()

/** The complete SVG document of a drawing, built once for each scheme. */
export function renderIllustratedIconSvg(name: IllustratedIconName, dark = false): string {
  const key = `${name} ${dark}`
  let document = documents.get(key)
  if (!document) {
    document = wrap(drawings[name] ?? '', dark)
    documents.set(key, document)
  }
  return document
}

function wrap(drawing: string, dark: boolean): string {
  const ink = dark ? '#D0B9A8' : '#4F3534'
  const stroke = dark ? '#D0B9A8' : '#785348'
  const inked = drawing.replaceAll(INK, `fill="${ink}" fill-opacity="1"`)
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 48 48">' +
    `<g fill="none" fill-opacity="${dark ? '.40' : '1'}" stroke="${stroke}" stroke-width="1.8"` +
    ` stroke-linecap="round" stroke-linejoin="round">${inked}</g></svg>`
  )
}
