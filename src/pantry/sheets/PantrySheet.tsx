import type { ReactNode } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Sheet, type SheetProps } from '../../frame/controls/Sheet'
import { useKeyboardShown } from '../../frame/useKeyboardShown'
import { insideSheet, PantrySheetContext } from './PantrySheetContext'
import { pantrySheetHeight } from './pantrySheetHeight'

interface PantrySheetProps extends Pick<SheetProps, 'visible' | 'label'> {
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
