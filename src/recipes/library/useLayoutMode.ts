import { useEffect, useState } from 'react'
import { Easing, useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { storage } from '../../platform/storage'

export type LayoutMode = 'list' | 'grid'

const STORAGE_KEY = '@recipe_layout_mode_v1'

/** List or grid, remembered from run to run. A change fades the content out and the new layout in. */
export function useLayoutMode() {
  // Unknown until it is read, so that a grid doesn't show as a list first.
  const [layout, setLayout] = useState<LayoutMode>()
  const [changing, setChanging] = useState(false)
  const opacity = useSharedValue(1)
  const fade = useAnimatedStyle(() => ({ opacity: opacity.value }))

  useEffect(() => {
    storage
      .getItem(STORAGE_KEY)
      .catch(() => null)
      .then(stored => setLayout(shown => shown ?? (stored === 'grid' ? 'grid' : 'list')))
  }, [])

  function show(next: LayoutMode) {
    setLayout(next)
    const stopped = () => setChanging(false)
    requestAnimationFrame(() => {
      opacity.set(withSpring(1, { stiffness: 300, damping: 30, mass: 0.55 }, () => scheduleOnRN(stopped)))
    })
  }

  function changeLayout(next: LayoutMode) {
    const stopped = () => setChanging(false)
    setChanging(true)
    storage.setItem(STORAGE_KEY, next).catch(() => {})
    opacity.set(
      withTiming(0, { duration: 130, easing: Easing.out(Easing.quad) }, finished => {
        if (finished) scheduleOnRN(show, next)
        else scheduleOnRN(stopped)
      }),
    )
  }

  return { layout, changing, changeLayout, fade }
}
