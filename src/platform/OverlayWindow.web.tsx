import { type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { subscribeBackKey } from './backKey'
import { clock } from './clock'
import { DOUBLE_TOUCH_MS, useJustOpened } from './doubleTouch'
import { Layer, raiseLayer, removeLayer, sinkLayer, WINDOW_HEIGHT } from './layers'
import type { OverlayWindowProps } from './OverlayWindow'
import { SecondTouchShield } from './SecondTouchShield'

const MOVES_MS = 250

/** A transparent layer over the whole page. While it shows, the back key is its own. */
export function OverlayWindow({ visible, ...window }: OverlayWindowProps) {
  const [isDrawn, setIsDrawn] = useState(visible)
  if (visible && !isDrawn) setIsDrawn(true)
  // A double touch isn't meant for what lies below the window that it closes.
  useEffect(() => {
    if (!visible) return clock.after(DOUBLE_TOUCH_MS, () => setIsDrawn(false))
  }, [visible])
  // The latest to be drawn lies on top.
  return <>{isDrawn && createPortal(<DrawnWindow {...window} visible={visible} />, document.body)}</>
}

function DrawnWindow({ visible, onBackKey, fade, slide, children }: OverlayWindowProps) {
  const pressBackKey = useEffectEvent(onBackKey)
  const isJustOpened = useJustOpened(visible)
  const [place] = useState({ height: WINDOW_HEIGHT })
  const moving = useRef<View>(null)

  useLayoutEffect(() => {
    if (!visible) return
    raiseLayer(place)
    const stopListening = subscribeBackKey(() => {
      pressBackKey()
      return true
    })
    return () => {
      sinkLayer(place)
      stopListening()
    }
  }, [visible, place])
  useLayoutEffect(() => () => removeLayer(place), [place])

  const move = useEffectEvent(() => {
    const away = slide ? { transform: 'translateY(100%)' } : { opacity: 0 }
    const here = slide ? { transform: 'none' } : { opacity: 1 }
    const element = moving.current as unknown as HTMLElement
    element.animate(visible ? [away, here] : [here, away], {
      duration: slide || fade ? MOVES_MS : 0,
      easing: visible ? 'cubic-bezier(0.215, 0.61, 0.355, 1)' : 'cubic-bezier(0.47, 0, 0.745, 0.715)',
      fill: visible ? 'none' : 'forwards',
    })
  })
  useLayoutEffect(() => move(), [visible])

  return (
    <View style={styles.window}>
      <View ref={moving} style={styles.fill}>
        <Layer place={place} style={styles.fill} {...{ onKeyDown: walkMenu }}>
          {children}
        </Layer>
      </View>
      <SecondTouchShield active={isJustOpened || !visible} />
    </View>
  )
}

/** People who use a menu by keys expect the arrows to lead from one action to the next. */
function walkMenu(event: KeyboardEvent<HTMLElement>) {
  const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
  const actions = [...event.currentTarget.querySelectorAll<HTMLElement>('[role=menuitem]')]
  const focused = actions.indexOf(event.target as HTMLElement)
  if (!step || focused < 0) return
  event.preventDefault()
  actions.at((focused + step) % actions.length)?.focus()
}

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, position: 'fixed' as ViewStyle['position'] },
  fill: { flex: 1 },
})
