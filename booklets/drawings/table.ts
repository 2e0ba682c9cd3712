/*
 * Draws the ground under a vessel as one SVG string, 1000 wide and 910 high. A paper colour is
 * picked first, since the wood is mixed from it and the cloth lies on it; one more draw then
 * decides between the three kinds.
 */
import { box, type Point } from './brush'
import type { Chance } from './chance'
import { darker, lighter, lit, mix } from './light'

const PAPERS = ['#ebe0ce', '#e2d3bb', '#dcdac8', '#e8d4c3', '#d5dacd', '#d3c3ab', '#cfd5d0', '#ead0ba']

const path = (points: readonly Point[]) =>
  `M${points.map(point => point.map(Math.round).join(' ')).join('L')}Z`

/** What the vessel stands on, around 0 0: bare, of wood, or with a cloth under it. */
export function layTable(chance: Chance): string {
  const colour = chance.pick(PAPERS)
  const bare = `<rect x="-500" y="-455" width="1000" height="910" fill="${lit(colour)}"/>`
  // Below 0.22 wood, above 0.62 bare, and the 40 in a hundred between them a cloth.
  const kind = chance()
  if (kind < 0.22) {
    const wood = mix(colour, '#b98a58', 0.55)
    // Planks are 228 high and start at most 228 apart, so no gap opens between them. The first has
    // no seam, as nothing lies above it.
    const planks = [-455, -228, 0, 228].map((y, at) => {
      const plank = chance.pick([wood, lighter(wood, 0.09), darker(wood, 0.05)])
      const veins = [50, 110, 170].map(
        down =>
          `<path d="M-500 ${y + down}C-200 ${y + down + chance.around(20)} 150 ${y + down + chance.around(24)} 500 ${y + down + chance.around(12)}" stroke="${darker(wood, 0.2)}" stroke-width="3" fill="none" opacity=".3"/>`,
      )
      return `<rect x="-500" y="${y}" width="1000" height="228" fill="${lit(plank)}"/>${veins.join('')}${at ? `<path d="M-500 ${y}H500" stroke="${darker(wood, 0.4)}" stroke-width="4" opacity=".5"/>` : ''}`
    })
    return planks.join('')
  }
  if (kind > 0.62) return bare
  const cloth = chance.pick(['#f6efe2', '#c9a28a', '#a9b59c', '#b7c3c6', '#e3c58f', '#d8b3a2'])
  // At least 8 degrees to either side, so the cloth never lies straight.
  const turn = chance.pick([-1, 1]) * chance.between(8, 26)
  const sheet = path(box(760, 1100))
  const stripes = [-320, -296, 296, 320].map(
    x => `<path d="M${x} -550V550" stroke="${mix(cloth, '#8a5a44', 0.45)}" stroke-width="7" opacity=".55"/>`,
  )
  return `${bare}<g transform="rotate(${turn.toFixed(1)})"><path d="${sheet}" transform="translate(8 12)" fill="#2e120c" opacity=".13"/><path d="${sheet}" fill="${cloth}"/>${stripes.join('')}</g>`
}
