import { useEffect, useRef } from 'react'
import type { FlatList } from 'react-native'

/** For a list that goes back to its top when another selection shows in it, and only then. */
export function useBackToTop(selection: string) {
  const list = useRef<FlatList>(null)
  const shown = useRef(selection)
  useEffect(() => {
    // A list that was hidden for a while runs its effects anew.
    if (shown.current !== selection) list.current?.scrollToOffset({ offset: 0, animated: false })
    shown.current = selection
  }, [selection])
  return list
}
