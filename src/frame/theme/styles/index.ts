import { classic } from './classic'
import { handdrawn } from './handdrawn'
import { illustrated } from './illustrated'
import type { ThemeLook } from './look'

/** The theme styles, in the order in which they are offered. */
export const THEME_LOOKS = { classic, handdrawn, illustrated } satisfies Record<string, ThemeLook>

export type ThemeStyle = keyof typeof THEME_LOOKS

export const THEME_STYLES = Object.keys(THEME_LOOKS) as ThemeStyle[]

export function isAppThemeStyle(value: unknown): value is ThemeStyle {
  return THEME_STYLES.some(style => style === value)
}
