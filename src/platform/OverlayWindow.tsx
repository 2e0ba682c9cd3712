import { type ReactNode, useEffect } from 'react'
import { Modal } from 'react-native'
import { noteClosedWindow, useJustOpened } from './doubleTouch'
import { SecondTouchShield } from './SecondTouchShield'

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
  const isJustOpened = useJustOpened(visible)
  // A window that fades out takes no touches any more.
  useEffect(() => {
    if (visible) return noteClosedWindow
  }, [visible])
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
      <SecondTouchShield active={isJustOpened} />
    </Modal>
  )
}
