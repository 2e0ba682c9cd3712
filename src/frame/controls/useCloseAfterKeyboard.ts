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

/** Puts off closing a form's sheet until the keyboard has gone. */
export function useCloseAfterKeyboard(close: () => void): () => void {
  const [closing] = useState(() => createCloseAfterKeyboard(keyboard))
  useEffect(() => closing.cancel, [closing])
  return useCallback(() => closing.close(close), [closing, close])
}
