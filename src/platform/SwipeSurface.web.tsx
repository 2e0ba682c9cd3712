import { useEffect, useEffectEvent, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ignoreClickOfDrag } from './dragClick'
import type { SwipeSurfaceProps } from './SwipeSurface'

interface Point {
  clientX: number
  clientY: number
}

/**
 * Tells of drags to one side. What scrolls or is dragged itself comes first. It listens to touches instead of
 * pointers, since a browser that may scroll takes the pointer away.
 */
export function SwipeSurface({
  startsWithin = Infinity,
  enabled,
  towards = 'right',
  onSwipe,
  children,
}: SwipeSurfaceProps) {
  const surface = useRef<View>(null)
  const start = useRef<{ x: number; y: number; time: number } | null>(null)

  const begin = useEffectEvent((point: Point, target: EventTarget | null, ownDrags: string) => {
    const left = surfaceElement(surface.current).getBoundingClientRect().left
    const mayBegin = enabled && point.clientX - left <= startsWithin && !hasOwnDrag(target, ownDrags)
    start.current = mayBegin ? { x: point.clientX, y: point.clientY, time: performance.now() } : null
  })
  /** Tells whether it was a swipe. */
  const end = useEffectEvent((point: Point | undefined): boolean => {
    if (!start.current || !point) return false
    const { x: fromX, y: fromY, time } = start.current
    start.current = null
    const x = point.clientX - fromX
    const y = point.clientY - fromY
    // A drag that is rather vertical was meant for the list under the finger.
    const distance = towards === 'right' ? x : -x
    if (distance < 24 || Math.abs(y) * 2 > distance) return false
    const speedX = (x * 1000) / Math.max(1, performance.now() - time)
    onSwipe({ x, y, speedX })
    return true
  })

  useEffect(() => {
    const element = surfaceElement(surface.current)
    const listening = new AbortController()
    const { signal } = listening
    element.addEventListener(
      'touchstart',
      event => {
        if (event.touches[0]) begin(event.touches[0], event.target, '[role=slider]')
      },
      { signal, passive: true },
    )
    element.addEventListener('touchend', event => end(event.changedTouches[0]), { signal })
    // A mouse marks text by dragging, a finger doesn't.
    element.addEventListener(
      'mousedown',
      event => begin(event, event.target, '[role=slider], input, textarea'),
      { signal },
    )
    window.addEventListener('mouseup', event => void (end(event) && ignoreClickOfDrag()), { signal })
    return () => listening.abort()
  }, [])

  return (
    <View ref={surface} style={styles.fill}>
      {children}
    </View>
  )
}

/** On the web the toolkit's view is the element itself. */
const surfaceElement = (view: View | null) => view as unknown as HTMLElement

function hasOwnDrag(target: EventTarget | null, ownDrags: string): boolean {
  for (let element = target as HTMLElement | null; element; element = element.parentElement) {
    if (element.matches(ownDrags)) return true
    const { overflowX, touchAction } = getComputedStyle(element)
    // Leaves only vertical touches to the browser: it answers the others itself.
    if (touchAction === 'pan-y') return true
    const scrolls = /auto|scroll/.test(overflowX)
    if (scrolls && element.scrollWidth > element.clientWidth) return true
  }
  return false
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
