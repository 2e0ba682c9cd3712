import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SecondTouchShieldProps } from './SecondTouchShield'

/**
 * Takes the second touch of a double one, and lets a finger that travels scroll what lies below: a browser looks for
 * that only when the finger has set off.
 */
export function SecondTouchShield({ active }: SecondTouchShieldProps) {
  // Several may lie over each other: the touch that one of them takes opens them all.
  const [isTouched, setIsTouched] = useState(false)
  useEffect(() => {
    if (!active) return
    const listening = new AbortController()
    const { signal } = listening
    const follow = ({ type }: Event) => setIsTouched(type === 'touchstart')
    for (const type of ['touchstart', 'touchend', 'touchcancel'])
      window.addEventListener(type, follow, { capture: true, signal })
    return () => {
      listening.abort()
      setIsTouched(false)
    }
  }, [active])
  return (
    <View
      testID="shield"
      // Or the browser would click what lies below. The end of a scroll clicks nothing.
      onTouchEnd={event => event.cancelable && event.preventDefault()}
      style={[StyleSheet.absoluteFill, { pointerEvents: active && !isTouched ? 'auto' : 'none' }]}
    />
  )
}
