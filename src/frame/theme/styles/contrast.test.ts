import { expect, test } from 'vitest'
import { THEME_LOOKS, THEME_STYLES } from '.'
import type { ThemeColors } from './look'

const LETTERS = ['text', 'textSecondary', 'textMuted', 'primary', 'danger', 'success', 'icon'] as const
const GROUNDS = ['background', 'surface', 'card', 'surfaceAlt'] as const
const SOFT_GROUNDS: [letters: keyof ThemeColors, ground: keyof ThemeColors][] = [
  ['onPrimary', 'primaryFill'],
  ['primary', 'primarySoft'],
  ['danger', 'dangerSoft'],
  ['success', 'successSoft'],
  ['textMuted', 'surfaceMuted'],
]

test.each(THEME_STYLES.flatMap(style => [[style, 'light'] as const, [style, 'dark'] as const]))(
  'letters can be read in %s %s',
  (style, scheme) => {
    const { [scheme]: colors, inks } = THEME_LOOKS[style]
    const pairs = [
      ...LETTERS.flatMap(letters => GROUNDS.map(ground => [letters, ground] as const)),
      ...SOFT_GROUNDS,
    ]
    const tooPale = pairs.filter(([letters, ground]) => {
      const ink = (inks as Record<string, string>)[colors[letters]] ?? colors[letters]
      return contrast(ink, colors[ground]) < 4.5
    })
    expect(tooPale).toEqual([])
  },
)

function contrast(a: string, b: string): number {
  const [lighter = 0, darker = 0] = [luminance(a), luminance(b)].sort((x, y) => y - x)
  return (lighter + 0.05) / (darker + 0.05)
}

function luminance(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(place => {
    const part = Number.parseInt(colour.slice(place, place + 2), 16) / 255
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}
