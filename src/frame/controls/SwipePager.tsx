import { type ReactNode, useEffect, useRef, useState } from 'react'
import { type LayoutChangeEvent, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native'

interface SwipePagerProps {
  /** The place of the page shown. */
  page: number
  /** The user has swiped to another page. */
  onTurn: (page: number) => void
  pages: ReactNode[]
  /** The pages take the room that there is, whatever their own height. */
  fills?: boolean
}

/** Browsers tell of scrolling but not of its end: pages that stood still this long have come to rest. */
const REST_MS = 80

/** Pages side by side, as high as the one shown. */
export function SwipePager({ page, onTurn, pages, fills = false }: SwipePagerProps) {
  const scroller = useRef<ScrollView>(null)
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined)
  const placedFor = useRef(0)
  const standsAt = useRef(0)
  const [width, setWidth] = useState(0)
  const [heights, setHeights] = useState<Record<number, number>>({})

  useEffect(() => {
    if (!width) return
    // Where a swipe has brought them: the next one may have begun by now.
    if (standsAt.current === page && placedFor.current === width) return
    // The pages take their new width only with the next frame.
    const frame = requestAnimationFrame(() => {
      scroller.current?.scrollTo({ x: page * width, animated: placedFor.current === width })
      placedFor.current = width
      standsAt.current = page
    })
    return () => cancelAnimationFrame(frame)
  }, [page, width])
  useEffect(() => () => clearTimeout(resting.current), [])

  function measure(index: number, { nativeEvent }: LayoutChangeEvent) {
    const height = Math.ceil(nativeEvent.layout.height)
    if (height > 0) setHeights(known => (known[index] === height ? known : { ...known, [index]: height }))
  }

  return (
    <ScrollView
      ref={scroller}
      horizontal
      pagingEnabled
      nestedScrollEnabled
      directionalLockEnabled
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => {
        const position = nativeEvent.contentOffset.x / width
        const nearest = Math.round(position)
        clearTimeout(resting.current)
        resting.current = setTimeout(() => {
          // A finger may hold the pages still between two of them.
          if (Math.abs(position - nearest) > 0.01 || nearest === page) return
          standsAt.current = nearest
          onTurn(nearest)
        }, REST_MS)
      }}
      style={fills ? styles.filling : { height: heights[page] }}
      contentContainerStyle={!fills && styles.pages}
    >
      {pages.map((content, index) => (
        <View
          key={index}
          onLayout={event => measure(index, event)}
          style={[fills && styles.filling, stop, { width: width || '100%' }]}
        >
          {content}
        </View>
      ))}
    </ScrollView>
  )
}

/** A browser would carry a quick swipe over several pages. */
const stop = { scrollSnapAlign: 'start', scrollSnapStop: 'always' } as ViewStyle

const styles = StyleSheet.create({ filling: { flexGrow: 1 }, pages: { alignItems: 'flex-start' } })
