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

const drawings: Record<IllustratedIconName, string> = {
  book: `
<path d="M24 14.5C20 10.8 12.5 9.6 5.2 11.2C4.6 11.3 4.2 11.8 4.2 12.4V36.3C4.2 37.1 4.9 37.6 5.6 37.5C12.6 36.2 19.8 37.2 24 40.8Z" fill="#FFF6E4"/>
<path d="M24 14.5C28 10.8 35.5 9.6 42.8 11.2C43.4 11.3 43.8 11.8 43.8 12.4V36.3C43.8 37.1 43.1 37.6 42.4 37.5C35.4 36.2 28.2 37.2 24 40.8Z" fill="#FFF6E4"/>
<path d="M8 15.2C12.4 14.5 17 15 20.4 17V34.2C16.8 32.7 12.4 32.3 8 32.9Z" fill="#F9CDC3" stroke="none"/>
<path d="M40 15.2C35.6 14.5 31 15 27.6 17V34.2C31.2 32.7 35.6 32.3 40 32.9Z" fill="#D3E5C5" stroke="none"/>
<path d="M11.3 20.6V22.8M16.9 21.2V23.4M11.8 26.4C12.8 28.3 15.3 28.5 16.6 26.9"/>
<path d="M31.2 21.6C33 21 34.8 20.7 36.6 20.7M31.2 27C33 26.4 34.8 26.1 36.6 26.1"/>
<path d="M8.4 7.2L6.6 4.8M39.6 7.2L41.4 4.8" stroke-width="1.6"/>`,
  calendar: `
<rect x="6.5" y="9.5" width="33" height="32" rx="6.5" fill="#FFF6E4"/>
<path d="M6.5 19.5V16C6.5 12.4 9.4 9.5 13 9.5H33C36.6 9.5 39.5 12.4 39.5 16V19.5Z" fill="#F3A79A"/>
<path d="M15 6V12.5M31 6V12.5" stroke-width="2.4"/>
<path d="M13 26H15.4M21.8 26H24.2M30.6 26H33M13 33.6H15.4"/>
<path d="M22.2 33.4L25.4 36.4L32.4 30.6" stroke-width="2.4"/>
<path d="M42.4 8.4L44.6 5.8" stroke-width="1.6"/>`,
  diary: `
<path d="M39 25.4V10.5C39 7.7 36.8 5.5 34 5.5H14.5C11.7 5.5 9.5 7.7 9.5 10.5V37.5C9.5 40.3 11.7 42.5 14.5 42.5H25.6L26.9 37.4Z" fill="#F8C9BE"/>
<path d="M16.2 5.5V42.5"/>
<path d="M6.4 14H11.8M6.4 24H11.8M6.4 34H11.8" stroke-width="2.2"/>
<rect x="21" y="11.5" width="12.5" height="7.5" rx="2.4" fill="#FFF6E4"/>
<path d="M21.6 25.2H30"/>
<path d="M25.6 42.9L26.9 37.4L38.7 25.6C39.8 24.5 41.6 24.5 42.7 25.6L42.9 25.8C44 26.9 44 28.7 42.9 29.8L31.1 41.6Z" fill="#FBDD94"/>
<path d="M26.9 37.4L31.1 41.6M36 28.3L40.2 32.5M25.8 42.6L26.4 42.4"/>`,
  settings: `
<path d="M20.2 9.3L20.5 5.7Q20.7 4.6 21.7 4.6L26.3 4.6Q27.3 4.6 27.5 5.7L27.8 9.3Q29.6 10.5 31.8 10.9L34.4 8.6Q35.4 7.9 36 8.7L39.3 12Q40.1 12.6 39.4 13.6L37.1 16.2Q37.5 18.4 38.7 20.2L42.3 20.5Q43.4 20.7 43.4 21.7L43.4 26.3Q43.4 27.3 42.3 27.5L38.7 27.8Q37.5 29.6 37.1 31.8L39.4 34.4Q40.1 35.4 39.3 36L36 39.3Q35.4 40.1 34.4 39.4L31.8 37.1Q29.6 37.5 27.8 38.7L27.5 42.3Q27.3 43.4 26.3 43.4L21.7 43.4Q20.7 43.4 20.5 42.3L20.2 38.7Q18.4 37.5 16.2 37.1L13.6 39.4Q12.6 40.1 12 39.3L8.7 36Q7.9 35.4 8.6 34.4L10.9 31.8Q10.5 29.6 9.3 27.8L5.7 27.5Q4.6 27.3 4.6 26.3L4.6 21.7Q4.6 20.7 5.7 20.5L9.3 20.2Q10.5 18.4 10.9 16.2L8.6 13.6Q7.9 12.6 8.7 12L12 8.7Q12.6 7.9 13.6 8.6L16.2 10.9Q18.4 10.5 20.2 9.3Z" fill="#C9DCC0"/>
<circle cx="24" cy="24" r="9.4" fill="#FFF6E4"/>
<path d="M20.8 21.2V23.6M27.2 21.2V23.6M21.4 27C22.6 28.8 25.4 28.8 26.6 27"/>`,
  tomato: `
<g transform="scale(.48)" stroke-width="2.8">
<path d="M12.5 58.5C7 58.5 4 55 3 49M87.5 58.5C93 58.5 96 54 97 47M40 86.5V94.5H34M60 86.5V94.5H66" stroke-width="3.6"/>
<path d="M27 25.6C18.2 29.7 11.4 39.3 12 53C13 75 30 87 50 87C70 87 87 75 88 53C88.6 39.3 81.8 29.7 73 25.6C69 31 63 34 56 32C56 37 55 41 52 44C48 42 45 38 44 32C37 33 31 30.5 27 25.6Z" fill="#F59886" stroke="none"/>
<path d="M27 25.6C18.2 29.7 11.4 39.3 12 53C13 75 30 87 50 87C70 87 87 75 88 53C88.6 39.3 81.8 29.7 73 25.6" stroke-width="3.6"/>
<path d="M50 28C43 19 33 18 25 23C30 30 37 33 44 32C45 38 48 42 52 44C55 41 56 37 56 32C63 34 71 31 75 24C67 18 57 19 50 28Z" fill="#AFCF9B"/>
<path d="M50 27C50 20 53 14 58 10" stroke-width="4.4"/>
<path d="M21 52C21 45 24 40 29 37" stroke="#FFE4DB" stroke-width="4.4"/>
<ellipse cx="37" cy="57" rx="3.8" ry="4.8" fill="#4F3534" stroke="none"/>
<ellipse cx="63" cy="57" rx="3.8" ry="4.8" fill="#4F3534" stroke="none"/>
<path d="M43 64C47 66 53 66 57 64C57 71 54 75 50 75C46 75 43 71 43 64Z" fill="#C4574F"/>
<ellipse cx="27" cy="66" rx="5.4" ry="3.6" fill="#F07A70" stroke="none"/>
<ellipse cx="73" cy="66" rx="5.4" ry="3.6" fill="#F07A70" stroke="none"/>
<path d="M9 30L4 25M91 30L96 25" stroke-width="3.2"/>
</g>`,
  egg: `
<g transform="scale(.48)" stroke-width="2.8">
<path d="M19.5 62C14 62.5 10 58 9 51M80.5 62C86 61.5 90 55 91 48M42 87.5V95.5H36M58 87.5V95.5H64" stroke-width="3.6"/>
<path d="M50 8C66 8 81 36 81 57C81 76 68 88 50 88C32 88 19 76 19 57C19 36 34 8 50 8Z" fill="#FFF9EC"/>
<path d="M19.4 52C25 47 30 56 37 52C44 48 47 56 54 52C61 48 66 56 73 52C76 50 78 50 80.6 52C81 54 81 55.5 81 57C81 76 68 88 50 88C32 88 19 76 19 57C19 55 19.1 54 19.4 52Z" fill="#FBD37C" stroke="none"/>
<path d="M50 8C66 8 81 36 81 57C81 76 68 88 50 88C32 88 19 76 19 57C19 36 34 8 50 8Z" stroke-width="3.6"/>
<path d="M31 38C33 30 36 24 41 19" stroke="#F3DFC3" stroke-width="4.4"/>
<ellipse cx="38" cy="61" rx="3.8" ry="4.8" fill="#4F3534" stroke="none"/>
<path d="M57 62C59 58 65 58 67 62" stroke-width="3.6"/>
<path d="M44 69C47 73 53 73 56 69" stroke-width="3.6"/>
<ellipse cx="29.5" cy="70" rx="5" ry="3.4" fill="#F5A48A" stroke="none"/>
<ellipse cx="70.5" cy="70" rx="5" ry="3.4" fill="#F5A48A" stroke="none"/>
<path d="M17 22L11 17M24 13L21 6M83 22L89 17" stroke-width="3.2"/>
</g>`,
  mushroom: `
<g transform="scale(.48)" stroke-width="2.8">
<path d="M32 67C25 68 21 64 19 58M68 67C75 68 79 64 81 58" stroke-width="3.6"/>
<path d="M33.5 51.8C33 62 32 70 30 79C29 87 38 91 50 91C62 91 71 87 70 79C68 70 67 62 66.5 51.8" fill="#FFF3DF" stroke-width="3.6"/>
<path d="M50 9C74 9 93 27 93 44C93 53 84 55 73 53C58 50 42 50 27 53C16 55 7 53 7 44C7 27 26 9 50 9Z" fill="#F29C8A" stroke-width="3.6"/>
<path d="M29.5 32L33.5 27.5" stroke="#FFF3E6" stroke-width="9.5"/>
<path d="M59 27L60.5 27.5" stroke="#FFF3E6" stroke-width="13"/>
<path d="M43.5 42.5L45.5 42.3M76.5 41.5L79 42.3" stroke="#FFF3E6" stroke-width="8"/>
<ellipse cx="41.5" cy="66" rx="3.4" ry="4.4" fill="#4F3534" stroke="none"/>
<ellipse cx="58.5" cy="66" rx="3.4" ry="4.4" fill="#4F3534" stroke="none"/>
<path d="M46 73C48 76 52 76 54 73" stroke-width="3.4"/>
<ellipse cx="36.5" cy="74" rx="4" ry="2.8" fill="#F7B5A4" stroke="none"/>
<ellipse cx="63.5" cy="74" rx="4" ry="2.8" fill="#F7B5A4" stroke="none"/>
</g>`,
  pumpkin: `
<path d="M24 13C20 10.5 14.5 11 11 13.5C6.5 16.5 4.2 21.5 4.5 27.5C4.8 36.5 10.5 42 17 42C19.5 42 21.5 41.5 24 41.5C26.5 41.5 28.5 42 31 42C37.5 42 43.2 36.5 43.5 27.5C43.8 21.5 41.5 16.5 37 13.5C33.5 11 28 10.5 24 13Z" fill="#F9BF82"/>
<path d="M17 13.5C13.5 17 12.3 20 12 23M31 13.5C34.5 17 35.7 20 36 23M14.5 38.5C13.8 37.5 13.2 36.3 12.8 35M33.5 38.5C34.2 37.5 34.8 36.3 35.2 35" stroke="#E39A5B" stroke-width="1.6"/>
<path d="M24 12.6C23.5 9.5 22.8 7.3 20.8 5.8" stroke-width="2.8"/>
<path d="M25.3 9.8C27.5 5.8 32.5 4.5 36.5 6.3C34.8 10.3 30 12 25.3 9.8Z" fill="#AFCF9B"/>
<ellipse cx="18" cy="26" rx="1.7" ry="2.2" fill="#4F3534" stroke="none"/>
<ellipse cx="30" cy="26" rx="1.7" ry="2.2" fill="#4F3534" stroke="none"/>
<path d="M20.8 29.5C22.8 30.4 25.2 30.4 27.2 29.5C27.2 33 26 34.8 24 34.8C22 34.8 20.8 33 20.8 29.5Z" fill="#C4574F" stroke-width="1.5"/>
<ellipse cx="13.5" cy="30.3" rx="2.6" ry="1.7" fill="#F39A76" stroke="none"/>
<ellipse cx="34.5" cy="30.3" rx="2.6" ry="1.7" fill="#F39A76" stroke="none"/>`,
  carrot: `
<path d="M31.2 14.2C28.6 10.2 29.2 6.2 32.3 3.8C35.2 6 36 9 34.9 12.4C37.6 9.3 41 8.6 44.4 10.2C43.7 13.8 41 16 37.3 16C40.3 16.6 42.7 18.7 43.5 21.7C40.2 23.3 37 22.4 34.8 19.2" fill="#AFCF9B"/>
<path d="M22.5 14.5C27 11.8 33 13.5 34.8 18C36.2 21.3 35 25 32.2 27.5L9.5 42.3C6.5 44.2 3.8 41.5 5.7 38.5L19.6 17.5C20.4 16.3 21.3 15.2 22.5 14.5Z" fill="#F9B27C"/>
<path d="M17 21.6L20.8 24.4M29.5 29.2L26.2 26.6M13.3 32.5L16.6 35.1"/>
<path d="M25.5 17.8C27.3 17 29.2 17.3 30.5 18.6" stroke="#FFE9D3" stroke-width="2.2"/>`,
  onion: `
<path d="M21 14C20.5 10 18.5 7 15.5 5.5M24 13V4.5M27 14C27.5 10 29.5 7 32.5 5.5" stroke="#8FB37C" stroke-width="2.6"/>
<path d="M19 41.5C18.5 43 17.5 44 16.3 44.5M24 42V45.5M29 41.5C29.5 43 30.5 44 31.7 44.5" stroke-width="1.6"/>
<path d="M24 11.5C25.5 15.5 29 17.3 33.5 19.3C38.5 21.6 42 25 42 30C42 37 34.5 42 24 42C13.5 42 6 37 6 30C6 25 9.5 21.6 14.5 19.3C19 17.3 22.5 15.5 24 11.5Z" fill="#EBC4D3"/>
<path d="M21.5 18.5C16 22.5 13.8 27.5 15.3 33.5C15.8 35.3 16.6 36.8 17.8 38.2M26.5 18.5C32 22.5 34.2 27.5 32.7 33.5C32.2 35.3 31.4 36.8 30.2 38.2" stroke="#B9849B" stroke-width="1.6"/>
<path d="M10.3 30.5C10.3 27.8 11.3 25.8 13 24.3" stroke="#FFF1F4" stroke-width="2.2"/>`,
  sprig: `
<path d="M10 43C14.5 34 20 22 32.5 11.5" stroke-width="2.2"/>
<path d="M32 12C31.5 7.5 34.5 4.3 41 4C42 9.8 38.5 13.5 32 12Z" fill="#B9D8A4"/>
<path d="M25.5 18.5C20.5 17.8 18 14 18.8 7.8C24.8 8.5 27.5 12.5 25.5 18.5Z" fill="#A8CC96"/>
<path d="M25.8 18.3C28.5 14.8 33.5 14.7 38.5 18.7C35.5 23.5 29.8 23.8 25.8 18.3Z" fill="#CBE2B6"/>
<path d="M17.8 29C12.8 29.5 8.8 26.8 7.5 20.8C13.3 19.3 17.8 22.5 17.8 29Z" fill="#B9D8A4"/>
<path d="M18 28.7C21.3 25.5 26.8 26 31.3 30.8C27.3 35.3 21.5 34.8 18 28.7Z" fill="#A8CC96"/>`,
  salt: `
<path d="M13.5 17.5H34.5L37.3 38.5C37.7 41.3 35.7 43.5 33 43.5H15C12.3 43.5 10.3 41.3 10.7 38.5Z" fill="#DCEBF0"/>
<path d="M13.5 17.5C12.8 9.5 17 4.5 24 4.5C31 4.5 35.2 9.5 34.5 17.5Z" fill="#F6C3A6"/>
<path d="M19.3 11.8H19.31M24 9.3H24.01M28.7 11.8H28.71" stroke-width="2.8"/>
<rect x="16.8" y="23" width="14.4" height="14.5" rx="4" fill="#FFF9EC"/>
<path d="M26.8 27.8C26 26.6 22 26.3 21.7 28.5C21.5 30.7 26.7 29.8 26.5 32.3C26.3 34.5 22.3 34.3 21.2 32.9" stroke-width="2"/>`,
  chicken: `
<path d="M14.8 30.2L11.3 33.7C9.3 32.4 6.5 32.9 5.2 34.9C3.9 37 4.7 39.5 7 40.3C7.6 42.8 10.4 44.2 12.7 43C15 41.8 15.8 38.9 14.5 36.7L18 33.2" fill="#FFF6E4"/>
<path d="M16.3 32.6C13.3 29.6 14.3 24.5 15.3 20.5C17 13 22.5 5 31 5C38 5 43.5 10.5 43.5 17.5C43.5 26 35.5 31.5 28 33.2C24 34.2 19.3 35.6 16.3 32.6Z" fill="#EDB07E"/>
<path d="M21.3 19C22.7 14.7 25.5 11.5 29.3 10.3" stroke="#FFE6CB" stroke-width="2.6"/>
<path d="M35.5 20.5C34.7 22.3 33.5 23.8 32 24.9M29.5 19.5C29 20.7 28.2 21.7 27.2 22.5"/>`,
  shrimp: `
<path d="M13 14C9 13.5 6 10.5 5 6.5M15 12.5C13 9.5 13 6.5 14.5 4" stroke-width="1.6"/>
<path d="M20.5 22.5L17.5 26M25.5 24L23.5 28M28.5 28L25 30.7" stroke-width="2"/>
<path d="M10 18.5C12 13.5 18 10 25 10C35.5 10 43 17.5 43 26.5C43 35 36.5 41 28 41.5L26.5 35C31.5 34.8 34.5 31.5 34.3 27.5C34 23.5 30.5 21.5 26 21.8L14.5 22.5C11 22.7 9 21 10 18.5Z" fill="#F9AC98"/>
<path d="M27.3 38.3C23.5 34.8 18.5 34.5 14.5 37C17 38 18.3 39.2 18.8 40.5C17.5 41.8 16.8 43 16.8 44.5C21.5 45.5 26 43.5 27.3 38.3Z" fill="#F48F7C"/>
<path d="M24.5 10.3C26.8 13.8 27.3 17.5 26.3 21.5M34 13C33.8 17 32.5 20 30.5 22.5M41.3 20.5C39 22.8 36.5 24.2 33.8 24.8M42 31.5C39 31.3 36.3 30.7 34 29.5"/>
<path d="M17.5 16.8H17.51" stroke-width="3.2"/>`,
  bowl: `
<g transform="scale(.48)" stroke-width="2.8">
<path d="M34 30C29 25 39 20 34 13M50 28C45 22 55 16 50 8M66 30C61 25 71 20 66 13" stroke-width="3.6"/>
<path d="M12.5 60C6 60.5 3 56 3 50M87.5 60C94 60.5 97 56 97 50" stroke-width="3.6"/>
<path d="M37 84.8L35 93H65L63 84.8" fill="#F3C3AE" stroke-width="3.6"/>
<path d="M9 42C9 68 26 86 50 86C74 86 91 68 91 42C91 46 73 49.5 50 49.5C27 49.5 9 46 9 42Z" fill="#FBE0D2" stroke-width="3.6"/>
<ellipse cx="50" cy="42" rx="41" ry="7.5" fill="#FBD791" stroke-width="3.6"/>
<ellipse cx="37" cy="61" rx="3.8" ry="4.8" fill="#4F3534" stroke="none"/>
<ellipse cx="63" cy="61" rx="3.8" ry="4.8" fill="#4F3534" stroke="none"/>
<path d="M43.5 67C47.5 69 52.5 69 56.5 67C56.5 73.5 54 77 50 77C46 77 43.5 73.5 43.5 67Z" fill="#C4574F"/>
<ellipse cx="28" cy="69" rx="5" ry="3.4" fill="#F5A48A" stroke="none"/>
<ellipse cx="72" cy="69" rx="5" ry="3.4" fill="#F5A48A" stroke="none"/>
</g>`,
  camera: `
<path d="M16.3 14L18.3 10.3C18.9 9.2 20 8.5 21.2 8.5H26.8C28 8.5 29.1 9.2 29.7 10.3L31.5 14" fill="#F6C3A6"/>
<rect x="5" y="14" width="38" height="27" rx="7" fill="#F8CFC3"/>
<circle cx="24" cy="27.5" r="9" fill="#FFF6E4"/>
<circle cx="24" cy="27.5" r="4.8" fill="#BFD9DF"/>
<path d="M21.8 26.7C22 25.9 22.6 25.3 23.4 25.1" stroke="#FFFFFF" stroke-width="1.5"/>
<path d="M36 20H37.5" stroke-width="2.6"/>`,
}

/** The eyes of the drawings: in the dark they turn light and stay opaque, unlike the other fills. */
const INK = 'fill="#4F3534"'

const documents = new Map<string, string>()

/** The complete SVG document of a drawing, built once for each scheme. */
export function renderIllustratedIconSvg(name: IllustratedIconName, dark = false): string {
  const key = `${name} ${dark}`
  let document = documents.get(key)
  if (!document) {
    document = wrap(drawings[name], dark)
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
