import type { ComponentPropsWithRef } from 'react'
import { Pressable, View } from 'react-native'

interface SurfaceMark {
  /** Marks a surface whose outline is part of its look; it changes nothing in the drawing. */
  foregroundBorder?: boolean
}

/** A card or row. Its themed look comes from the palette and shapes that the screen puts into the style. */
export function ThemedSurface({
  foregroundBorder: _,
  ...rest
}: ComponentPropsWithRef<typeof View> & SurfaceMark) {
  return <View {...rest} />
}

/** A surface whose style may follow its pressed state. */
export function ThemedPressableSurface({
  foregroundBorder: _,
  ...rest
}: ComponentPropsWithRef<typeof Pressable> & SurfaceMark) {
  return <Pressable {...rest} />
}
