import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { TextInput } from 'react-native'

/** Puts the caret into a row that was just added, as soon as the row is on the screen. */
export function useNewRowFocus(beforeFocus?: () => void) {
  const [newRowId, setNewRowId] = useState<string>()
  const field = useRef<TextInput>(null)
  const focus = useEffectEvent(() => {
    beforeFocus?.()
    field.current?.focus()
  })
  useEffect(() => {
    if (newRowId !== undefined) focus()
  }, [newRowId])
  return {
    focusRow: setNewRowId,
    /** For the field of that row that is typed in first. */
    fieldRef: (rowId: string) => (rowId === newRowId ? field : undefined),
  }
}
