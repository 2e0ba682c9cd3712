export type DishName = 'stew' | 'chicken' | 'shrimp' | 'greens'
export type BiteName = 'tomato' | 'beef' | 'greens'

const at = (x: number, y: number, turn: number, drawing: string, scale = 1) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${drawing}</g>`

const gravy = (color: string, shine: string) => `
<circle cx="50" cy="50" r="33" fill="${color}"/>
<path d="M22 42C27 27 44 20 58 24C45 25 33 32 28 46C26 52 27 58 29 63C23 58 20 50 22 42Z" fill="${shine}"/>`

const cube = `
<path d="M-8 -5L4 -8L9 1L1 9L-9 6Z" fill="#7C4029" stroke="#7C4029" stroke-width="2.4" stroke-linejoin="round"/>
<path d="M-8 -5L4 -8L8 0L-4 3Z" fill="#A8633F" stroke="#A8633F" stroke-width="1.6" stroke-linejoin="round"/>
<path d="M-4 -3.4L2 -5" stroke="#D39467" stroke-width="1.4" stroke-linecap="round"/>`
const potato = `
<path d="M-8 -2C-3 -8 6 -7 9 0C5 7 -5 7 -9 3Z" fill="#DB9C45"/>
<path d="M-8 -2C-3 -8 5 -7 8 -1C3 3 -4 3 -8 -2Z" fill="#F5CC85"/>`
const tomato = `
<path d="M-11 -3C-5 4 6 4 11 -3C11 6 5 10 0 10C-6 10 -11 5 -11 -3Z" fill="#E8553A"/>
<path d="M-9 0C-4 5 4 5 9 0C8 4 4 6 0 6C-4 6 -8 4 -9 0Z" fill="#FF9C7C"/>
<path d="M-3.6 3.8L-3.4 4M0 4.6L.2 4.8M3.6 3.8L3.8 3.6" stroke="#FFE3B0" stroke-width="1.5" stroke-linecap="round"/>`
const basil = `
<path d="M0 0C-3 -7 0 -14 7 -17C10 -9 7 -2 0 0Z" fill="#6B9B65"/>
<path d="M0 0C-7 1 -13 -3 -14 -10C-6 -11 -1 -7 0 0Z" fill="#83B47A"/>
<path d="M0 0C1 -5 3 -10 5.6 -13.5M0 0C-4 -3 -8 -6 -11.5 -8" stroke="#4F7C4B" stroke-width="1" stroke-linecap="round"/>`
const onionRing = '<circle r="2" stroke="#6B9B65" stroke-width="1.7"/>'

const thigh = `
<rect x="-6" y="-19" width="12.5" height="38" rx="6" fill="#9C4F26"/>
<rect x="-6" y="-19" width="10" height="37" rx="5" fill="#C8763C"/>
<path d="M-3 -13C-4 -6 -4 2 -3 9" stroke="#F0B074" stroke-width="2" stroke-linecap="round"/>`
const sesame = '<ellipse rx="1.7" ry="1.1" fill="#FFF3D9"/>'

const prawn = `
<path d="M-8 6C-12 -3 -5 -12 4 -10C11 -8 13 0 9 6" stroke="#EE8468" stroke-width="8" stroke-linecap="round"/>
<path d="M-7 4C-10 -3 -4 -10 4 -8.5C9 -7 11 -1 8.5 4" stroke="#FFB9A0" stroke-width="3" stroke-linecap="round"/>
<path d="M-10.5 -1L-6 .5M-5 -9L-2.5 -5M5 -11L4.5 -6.5M12 -4L8 -2.5" stroke="#E0674B" stroke-width="1.3" stroke-linecap="round"/>
<path d="M8 6L14 12L6 12Z" fill="#E0674B" stroke="#E0674B" stroke-width="1.5" stroke-linejoin="round"/>`

const floret = `
<path d="M-3 2L-2.5 13H2.5L3 2Z" fill="#A9CB8E"/>
<path d="M-11 1C-13 -5 -8 -9 -5 -8C-4 -13 5 -13 6 -8C10 -9 13 -4 11 1C10 5 5 5 3 3C1 6 -3 6 -4 3C-7 5 -10 4 -11 1Z" fill="#5E9158"/>
<path d="M-7 -4C-6 -6 -4 -6 -3 -5M1 -8C3 -9 4 -8 4.5 -7M5 -2C7 -3 8 -2 8 -1" stroke="#8FBF83" stroke-width="1.8" stroke-linecap="round"/>`
const beefSlice = `
<path d="M-12 -2C-8 -8 6 -8 12 -3C13 2 7 7 -2 6C-9 6 -13 3 -12 -2Z" fill="#7C4029"/>
<path d="M-11 -3C-7 -8 6 -8 11 -4C7 1 -5 2 -11 -3Z" fill="#A8633F"/>
<path d="M-6 -4C-2 -6 3 -6 7 -4" stroke="#D39467" stroke-width="1.5" stroke-linecap="round"/>`

/** Seen from above, in a well of 33 around the middle of 100 by 100. */
const food: Record<DishName, string> = {
  stew: [
    gravy('#C94F33', '#DF6C48'),
    at(33, 38, -14, potato),
    at(62, 71, 10, potato),
    at(43, 29, 160, tomato),
    at(72, 57, -70, tomato),
    at(33, 64, 30, tomato),
    at(60, 34, 8, cube),
    at(30, 51, -20, cube, 0.9),
    at(48, 67, 24, cube),
    at(60, 54, -8, cube, 0.85),
    at(46, 52, 0, basil, 0.95),
    at(72, 42, 0, onionRing),
    at(52, 42, 0, onionRing),
    at(40, 74, 0, onionRing),
  ].join(''),
  chicken: [
    '<path d="M22 56C19 38 36 21 54 22C72 23 83 40 79 57C74 74 56 81 41 77C32 75 24 68 22 56Z" fill="#FFF8EA"/>',
    at(34, 42, 18, thigh),
    at(45, 46, 18, thigh),
    at(56, 49, 18, thigh),
    at(67, 52, 18, thigh),
    at(38, 36, 0, sesame),
    at(45, 52, 50, sesame),
    at(52, 38, 100, sesame),
    at(56, 60, 150, sesame),
    at(64, 48, 20, sesame),
    at(67, 64, 70, sesame),
    at(30, 69, 0, onionRing),
    at(37, 73, 0, onionRing),
    at(69, 29, 0, onionRing),
  ].join(''),
  shrimp: [
    gravy('#EFA04F', '#F7BC72'),
    at(50, 28, 170, tomato, 0.8),
    at(32, 60, 20, tomato, 0.8),
    at(70, 65, -30, tomato, 0.8),
    at(37, 42, -20, prawn),
    at(63, 44, 30, prawn),
    at(50, 66, 170, prawn),
    at(50, 50, 0, onionRing),
    at(74, 54, 0, onionRing),
    at(28, 50, 0, onionRing),
    at(55, 36, 0, onionRing),
  ].join(''),
  greens: [
    '<circle cx="50" cy="50" r="31" fill="#E9C08C" fill-opacity=".55"/>',
    at(38, 34, -25, beefSlice),
    at(58, 32, 10, floret),
    at(67, 49, 55, beefSlice),
    at(33, 52, -70, floret),
    at(50, 52, 10, beefSlice),
    at(62, 65, 140, floret),
    at(42, 69, -15, beefSlice),
  ].join(''),
}

const SHINE =
  '<path d="M11 40C15 25 26 14 40 10" stroke="#FFFFFF" stroke-opacity=".5" stroke-width="2.4" stroke-linecap="round"/>'

function plate(dark: boolean): string {
  const [rim, edge, well] = dark ? ['#D8CCBE', '#B9AB9B', '#C4B6A5'] : ['#FFFFFF', '#EEDFCE', '#F5EADB']
  return `
<circle cx="50" cy="50" r="48" fill="${rim}" stroke="${edge}" stroke-width="1.5"/>
<circle cx="50" cy="50" r="37.5" fill="${well}"/>`
}

/** A dish on its plate. `close` leaves the rim out, for a small picture. */
export function renderDishSvg(name: DishName, dark: boolean, close: boolean): string {
  const view = close ? '14 14 72 72' : '0 0 100 100'
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${view}" fill="none">${plate(dark)}${food[name]}${SHINE}</svg>`
}

const bites: Record<BiteName, string> = {
  tomato: at(0, -3, 0, tomato),
  beef: cube,
  greens: at(0, -1, 0, floret),
}

/** One bite of an ingredient. */
export const renderBiteSvg = (name: BiteName): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-13 -13 26 26" fill="none">${bites[name]}</svg>`

/** A laid table around the plate of a dish: its cloth, a spoon, herbs. */
export const renderTableSvg = (dark: boolean): string => {
  const [wood, grain, cloth, stripe, metal, shade] = dark
    ? ['#513328', '#5F3E31', '#6E4A3B', '#8A5E4B', '#CFC6BC', '#A59A8E']
    : ['#F9D7C5', '#F5C9B3', '#FFF4EA', '#F3B79C', '#FFFFFF', '#E3D5C8']
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 170" preserveAspectRatio="xMidYMid slice" fill="none">
<path d="M0 0H320V170H0Z" fill="${wood}"/>
<path d="M0 28H120M170 28H320M0 72H60M96 72H320M0 118H210M250 118H320M0 156H320" stroke="${grain}" stroke-width="2" stroke-linecap="round"/>
<path d="M196 -10L330 20V180H150Z" fill="${cloth}"/>
<path d="M208 -10L166 180M222 -6L182 180M320 14V180" stroke="${stripe}" stroke-width="3"/>
<path d="M268 66V136" stroke="${shade}" stroke-width="8" stroke-linecap="round"/>
<path d="M267 66V135" stroke="${metal}" stroke-width="6" stroke-linecap="round"/>
<ellipse cx="268" cy="46" rx="14" ry="21" fill="${shade}"/><ellipse cx="267" cy="45" rx="12.5" ry="19.5" fill="${metal}"/>
<path d="M261 38C262 33 265 30 268 30" stroke="${shade}" stroke-width="2" stroke-linecap="round"/>
${at(52, 132, -20, basil, 1.5)}${at(30, 96, 0, sesame, 1.6)}${at(66, 150, 60, sesame, 1.6)}${at(26, 148, 30, onionRing, 1.5)}
</svg>`
}
