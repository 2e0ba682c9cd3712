// One warm light from the upper left falls on everything. Colours are written "#rrggbb".

const LIGHT = '#fff3d6'
const SHADE = '#2e120c'

/** Red, green and blue. */
export const channels = (colour: string) => [1, 3, 5].map(at => Number.parseInt(colour.slice(at, at + 2), 16))

/** `share` of the second colour mixed into the first. */
export function mix(colour: string, other: string, share: number): string {
  const others = channels(other)
  const mixed = channels(colour).map((value, at) => Math.round(value + ((others[at] ?? 0) - value) * share))
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`
}

export const lighter = (colour: string, share = 0.2) => mix(colour, LIGHT, share)
export const darker = (colour: string, share = 0.2) => mix(colour, SHADE, share)

// A fill names its gradient; those that a drawing uses are written out at its end.

/** Something flat or gently curved: lit at its upper left. */
export const lit = (colour: string) => `url(#lit-${colour.slice(1)})`
/** Something round, with a highlight. */
export const round = (colour: string) => `url(#round-${colour.slice(1)})`
/** A hollow: its wall throws a shade at the upper left. */
export const hollow = (colour: string) => `url(#hollow-${colour.slice(1)})`

const stops = (...list: [offset: number, colour: string][]) =>
  list.map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`).join('')

const GRADIENTS: Record<string, (id: string, colour: string) => string> = {
  lit: (id, colour) =>
    `<linearGradient id="${id}" x1=".15" y1="0" x2=".85" y2="1">${stops([0, lighter(colour, 0.28)], [0.45, colour], [1, darker(colour, 0.17)])}</linearGradient>`,
  round: (id, colour) =>
    `<radialGradient id="${id}" cx=".36" cy=".3" r=".78">${stops([0, lighter(colour, 0.5)], [0.3, lighter(colour, 0.1)], [0.68, darker(colour, 0.08)], [1, darker(colour, 0.34)])}</radialGradient>`,
  hollow: (id, colour) =>
    `<linearGradient id="${id}" x1=".15" y1="0" x2=".85" y2="1">${stops([0, darker(colour, 0.22)], [0.4, colour], [1, lighter(colour, 0.3)])}</linearGradient>`,
}

/** The gradients that a drawing's fills name. */
export function writeGradients(drawing: string): string {
  const used = new Set(drawing.match(/(?<=url\(#)(lit|round|hollow)-[0-9a-f]{6}/g))
  return [...used]
    .map(id => {
      const [kind = '', colour] = id.split('-')
      return GRADIENTS[kind]?.(id, `#${colour}`)
    })
    .join('')
}
