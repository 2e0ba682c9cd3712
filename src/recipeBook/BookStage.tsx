import { type ReactNode, useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import { useThemeColors } from '../frame/theme/useThemeColors'

interface Size {
  width: number
  height: number
}

/** A page is 7 wide where it is 10 high. */
const SHAPE = 0.7
const WIDEST_PAGE = 440
/** Room above and below the book. */
const MARGIN = 36

/** The largest page that the stage has room for; none in next to no room. */
function bookSizeOn(stage: Size): Size | undefined {
  if (stage.width <= 0 || stage.height <= 44) return
  const height = Math.floor(Math.min(stage.height - MARGIN, Math.min(stage.width * 0.9, WIDEST_PAGE) / SHAPE))
  return { width: Math.round(height * SHAPE), height }
}

/** Where the book lies: its spine, the edges of the pages below, and the open page. */
export function BookStage({ children }: { children: (page: Size) => ReactNode }) {
  const colors = useThemeColors()
  const [size, setSize] = useState<Size>()

  function measure({ nativeEvent }: LayoutChangeEvent) {
    const next = bookSizeOn(nativeEvent.layout)
    if (next && (next.width !== size?.width || next.height !== size.height)) setSize(next)
  }

  return (
    <View style={styles.stage} onLayout={measure}>
      {size && (
        <View style={[styles.book, size]}>
          {PAGES_BELOW.map(([right, bottom, fill, edge]) => (
            <View
              key={right}
              style={[
                styles.pageBelow,
                { right: -right, bottom: -bottom, backgroundColor: colors[fill], borderColor: colors[edge] },
              ]}
            />
          ))}
          <View style={[styles.spine, { backgroundColor: colors.primary }]} />
          <View style={StyleSheet.absoluteFill}>{children(size)}</View>
        </View>
      )}
    </View>
  )
}

/** How far each looks out, from the last to the first. */
const PAGES_BELOW = [
  [6, 7, 'surfaceAlt', 'borderStrong'],
  [4, 5, 'surface', 'border'],
  [2, 3, 'surfaceAlt', 'border'],
] as const

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  book: { boxShadow: '2px 8px 10px rgba(32, 40, 32, 0.16)' },
  pageBelow: {
    position: 'absolute',
    top: 5,
    left: 5,
    borderWidth: 1,
    borderRadius: 3,
    pointerEvents: 'none',
  },
  spine: {
    position: 'absolute',
    top: 0,
    bottom: -3,
    left: -6,
    width: 13,
    borderTopLeftRadius: 4,
    borderBottomLeftRadius: 4,
    pointerEvents: 'none',
  },
})
