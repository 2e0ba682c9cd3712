import { type ReactNode, useState } from 'react'
import { useCloseAfterKeyboard } from '../../frame/controls/useCloseAfterKeyboard'
import { PantrySheet } from './PantrySheet'
import { PANTRY_INGREDIENT_HEIGHT_RATIO } from './pantrySheetHeight'

interface PantryFormSheetProps {
  visible: boolean
  onClose: () => void
  /** Draws the form, which closes the sheet and tells it when it may not be closed. */
  children: (sheet: { close: () => void; setBusy: (busy: boolean) => void }) => ReactNode
}

/** A sheet with the form of one food. */
export function PantryFormSheet({ visible, onClose, children }: PantryFormSheetProps) {
  const [isBusy, setBusy] = useState(false)
  const close = useCloseAfterKeyboard(onClose)
  return (
    <PantrySheet
      visible={visible}
      busy={isBusy}
      heightRatio={PANTRY_INGREDIENT_HEIGHT_RATIO}
      keyboardBehavior="extend"
      onClose={onClose}
      onRequestClose={close}
    >
      {children({ close, setBusy })}
    </PantrySheet>
  )
}
