import type { ReactNode } from 'react'
import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Sheet, type SheetProps } from '../../frame/controls/Sheet'
import { insideSheet, PantrySheetContext } from './PantrySheetContext'
import { pantrySheetHeight } from './pantrySheetHeight'

interface PantrySheetProps {
  visible: boolean
  /** The user can't close the sheet now. */
  busy?: boolean
  hasUnsavedInput?: boolean
  /** Of the height that the phone's edges leave free. */
  heightRatio?: number
  keyboardBehavior?: SheetProps['keyboardBehavior']
  /** The user has closed the sheet. */
  onClose: () => void
  /** The user asks to close it; without this it closes. */
  onRequestClose?: () => void
  children: ReactNode
}

/** The sheets of the pantry. What they show keeps itself clear of the phone's bottom edge. */
export function PantrySheet({ heightRatio, onRequestClose, children, ...sheet }: PantrySheetProps) {
  const insets = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const isTyping = useKeyboardShown(sheet.visible && !!onRequestClose)
  return (
    <Sheet
      {...sheet}
      onRequestClose={onRequestClose}
      height={pantrySheetHeight(height, insets, heightRatio)}
      // A drag would close the form together with the keyboard.
      dragToClose={!isTyping}
      stackBehavior="replace"
      bottomSafeArea={false}
    >
      <PantrySheetContext value={insideSheet}>{children}</PantrySheetContext>
    </Sheet>
  )
}

function useKeyboardShown(isWatched: boolean): boolean {
  const [isShown, setIsShown] = useState(false)
  useEffect(() => {
    if (!isWatched) return
    setIsShown(Keyboard.isVisible())
    const subscriptions = [
      Keyboard.addListener('keyboardDidShow', () => setIsShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsShown(false)),
    ]
    return () => {
      for (const subscription of subscriptions) subscription.remove()
      setIsShown(false)
    }
  }, [isWatched])
  return isShown
}
