import type { TextStyle, ViewStyle } from 'react-native'

const LAYOUT_PROPERTIES = [
  'flex',
  'flexGrow',
  'flexShrink',
  'flexBasis',
  'alignSelf',
  'width',
  'maxWidth',
  'height',
  'minHeight',
  'maxHeight',
  'margin',
  'marginTop',
  'marginBottom',
  'marginLeft',
  'marginRight',
  'marginHorizontal',
  'marginVertical',
  'marginStart',
  'marginEnd',
  'position',
  'top',
  'right',
  'bottom',
  'left',
  'start',
  'end',
] as const satisfies (keyof ViewStyle)[]

/**
 * A heading with a drawing or an underline is a row around its text. What places the heading on the screen
 * moves to the row; what draws the letters stays with the text.
 */
export function splitHeadingStyle(style: TextStyle): { layout: ViewStyle; text: TextStyle } {
  const text = { ...style }
  const moved: Record<string, unknown> = {}
  for (const property of LAYOUT_PROPERTIES) {
    if (style[property] === undefined) continue
    moved[property] = style[property]
    delete text[property]
  }
  return { layout: { minWidth: style.minWidth ?? 0, ...moved }, text }
}
