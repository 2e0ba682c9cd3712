import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** Whether the phone's keyboard covers the lower part of the screen. */
export function useKeyboardShown(isWatched = true): boolean {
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
