import { useEffect, useEffectEvent, useState } from 'react'
import { Modal, StyleSheet, View } from 'react-native'
import { subscribeBackKey } from './backKey'
import type { OverlayWindowProps } from './OverlayWindow'

/** A transparent layer over the whole page. While it shows, the back key is its own. */
export function OverlayWindow({ visible, onBackKey, fade, slide, children }: OverlayWindowProps) {
  const pressBackKey = useEffectEvent(onBackKey)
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
      {!visible && <View style={styles.fading} />}
    </Modal>
  )
}

// The second touch of a double one that closes the window isn't meant for what lies below.
const styles = StyleSheet.create({ fading: { ...StyleSheet.absoluteFill, pointerEvents: 'auto' } })
