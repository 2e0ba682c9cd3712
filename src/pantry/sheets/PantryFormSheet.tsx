import { type ReactNode, useState } from 'react'
import type { SheetProps } from '../../frame/controls/Sheet'
import { useCloseAfterKeyboard } from '../../frame/controls/useCloseAfterKeyboard'
import { PantrySheet } from './PantrySheet'
import { PANTRY_INGREDIENT_HEIGHT_RATIO } from './pantrySheetHeight'

interface PantryFormSheetProps extends Pick<SheetProps, 'visible' | 'label'> {
  onClose: () => void
  /** Draws the form, which closes the sheet and tells it when it may not be closed and when it has to ask first. */
  children: (sheet: FormSheetControls) => ReactNode
}

export interface FormSheetControls {
  close: () => void
  setBusy: (isBusy: boolean) => void
  setUnsaved: (isUnsaved: boolean) => void
}

/** A sheet with the form of one food. */
export function PantryFormSheet({ visible, label, onClose, children }: PantryFormSheetProps) {
  const [isBusy, setBusy] = useState(false)
  const [isUnsaved, setUnsaved] = useState(false)
  const close = useCloseAfterKeyboard(onClose)
  return (
    <PantrySheet
      visible={visible}
      label={label}
      busy={isBusy}
      hasUnsavedInput={isUnsaved}
      heightRatio={PANTRY_INGREDIENT_HEIGHT_RATIO}
      keyboardBehavior="extend"
      onClose={onClose}
      onRequestClose={close}
    >
      {children({ close, setBusy, setUnsaved })}
    </PantrySheet>
  )
}
