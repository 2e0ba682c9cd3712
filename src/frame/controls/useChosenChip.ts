import { useEffect, useRef, useState } from 'react'
import type { LayoutChangeEvent, ScrollView } from 'react-native'

/** By then the row and its chips have found their places. */
const LAID_OUT_MS = 120

/** Opens a row of chips with the chosen one in the middle. Later on it stays where the user has scrolled it. */
export function useChosenChip(chosen: string | undefined) {
  const row = useRef<ScrollView>(null)
  const places = useRef(new Map<string, { x: number; width: number }>())
  const isCentred = useRef(false)
  const [rowWidth, setRowWidth] = useState(0)

  useEffect(() => {
    if (isCentred.current) return
    const timer = setTimeout(() => {
      const place = chosen === undefined ? undefined : places.current.get(chosen)
      if (!place || rowWidth === 0) return
      isCentred.current = true
      row.current?.scrollTo({ x: Math.max(place.x + (place.width - rowWidth) / 2, 0), animated: false })
    }, LAID_OUT_MS)
    return () => clearTimeout(timer)
  }, [chosen, rowWidth])

  return {
    row,
    placeRow: ({ nativeEvent }: LayoutChangeEvent) => setRowWidth(nativeEvent.layout.width),
    placeChip: (value: string, { nativeEvent }: LayoutChangeEvent) =>
      void places.current.set(value, nativeEvent.layout),
  }
}
