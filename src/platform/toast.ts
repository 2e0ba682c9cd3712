import { ToastAndroid } from 'react-native'

/** A word in passing, over whatever is on the screen. */
export const showToast = (text: string): void => ToastAndroid.show(text, ToastAndroid.SHORT)
