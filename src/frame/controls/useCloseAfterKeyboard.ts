import { useCallback, useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { createCloseAfterKeyboard } from './closeAfterKeyboard'

const keyboard = {
  isShown: () => Keyboard.isVisible(),
  hide: () => Keyboard.dismiss(),
  onceHidden(listener: () => void) {
    const subscription = Keyboard.addListener('keyboardDidHide', listener)
    return () => subscription.remove()
  },
}

/** Hides the keyboard and puts off until it has gone what would cover or move the sheet below it. */
export function useAfterKeyboard(): (act: () => void) => void {
  const [closing] = useState(() => createCloseAfterKeyboard(keyboard))
  useEffect(() => closing.cancel, [closing])
  return closing.close
}

/** Puts off closing a form's sheet until the keyboard has gone. */
export function useCloseAfterKeyboard(close: () => void): () => void {
  const afterKeyboard = useAfterKeyboard()
  return useCallback(() => afterKeyboard(close), [afterKeyboard, close])
}
