import type { ReactNode } from 'react'
import { Modal } from 'react-native'

export interface OverlayWindowProps {
  visible: boolean
  onBackKey: () => void
  fade?: boolean
  /** Comes in from below. */
  slide?: boolean
  children: ReactNode
}

/** A transparent window over the whole app, the status bar included. While it shows, the back key is its own. */
export function OverlayWindow({ visible, onBackKey, fade, slide, children }: OverlayWindowProps) {
  return (
    <Modal
      visible={visible}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={slide ? 'slide' : fade ? 'fade' : 'none'}
      onRequestClose={onBackKey}
    >
      {children}
    </Modal>
  )
}
