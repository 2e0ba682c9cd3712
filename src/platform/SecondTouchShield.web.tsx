import { useEffect, useRef, useState } from 'react'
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
  const shield = useRef<View>(null)
  useEffect(() => {
    // On the web the toolkit's view is the element itself. React tells it nothing more once it has gone with its window.
    const element = shield.current as unknown as HTMLElement
    // Or the browser would click what lies below. The end of a scroll clicks nothing.
    element.addEventListener('touchend', event => event.cancelable && event.preventDefault())
  }, [])
  return (
    <View
      ref={shield}
      testID="shield"
      style={[StyleSheet.absoluteFill, { pointerEvents: active && !isTouched ? 'auto' : 'none' }]}
    />
  )
}
