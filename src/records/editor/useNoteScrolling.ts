import type { BottomSheetScrollViewMethods } from '@gorhom/bottom-sheet'
import { useEffect, useRef } from 'react'
import { Keyboard, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'

/** Once at once, and once more after the sheet has made room for the keyboard or taken it back. */
function scrollTwice(scroll: () => void, again: number) {
  requestAnimationFrame(scroll)
  setTimeout(scroll, again)
}

/** The note is the last field of a long form: it comes above the keyboard, and the form goes back afterwards. */
export function useNoteScrolling() {
  const scroller = useRef<BottomSheetScrollViewMethods>(null)
  const offset = useRef(0)
  const offsetBefore = useRef<number | null>(null)

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidHide', () => {
      const y = offsetBefore.current
      offsetBefore.current = null
      if (y !== null) scrollTwice(() => scroller.current?.scrollTo({ y, animated: true }), 80)
    })
    return () => subscription.remove()
  }, [])

  return {
    scroller,
    onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
      offset.current = nativeEvent.contentOffset.y
    },
    showNote() {
      offsetBefore.current = offset.current
      scrollTwice(() => scroller.current?.scrollToEnd({ animated: true }), 120)
    },
  }
}
