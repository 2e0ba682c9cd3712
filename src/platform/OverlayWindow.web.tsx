import { useEffect, useEffectEvent, useState } from 'react'
import { Modal } from 'react-native'
import { subscribeBackKey } from './backKey'
import { useJustOpened } from './doubleTouch'
import type { OverlayWindowProps } from './OverlayWindow'
import { SecondTouchShield } from './SecondTouchShield'

/** A transparent layer over the whole page. While it shows, the back key is its own. */
export function OverlayWindow({ visible, onBackKey, fade, slide, children }: OverlayWindowProps) {
  const pressBackKey = useEffectEvent(onBackKey)
  const isJustOpened = useJustOpened(visible)
  // The toolkit's own modal listens for the release of the key: one press could open an alert and close it.
  useEffect(() => {
    if (!visible) return
    return subscribeBackKey(() => {
      pressBackKey()
      return true
    })
  }, [visible])

  // The toolkit stacks its modals in the order in which they were made; a new one for each opening lies on top.
  const [opening, setOpening] = useState({ visible, count: 0 })
  if (visible !== opening.visible) setOpening({ visible, count: opening.count + (visible ? 1 : 0) })
  return (
    <Modal
      key={opening.count}
      visible={visible}
      transparent
      animationType={slide ? 'slide' : fade ? 'fade' : 'none'}
    >
      {children}
      {/* A double touch is meant neither for the window that it opens nor for what lies below one that it closes. */}
      <SecondTouchShield active={isJustOpened || !visible} />
    </Modal>
  )
}
