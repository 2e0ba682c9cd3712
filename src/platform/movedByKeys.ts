import type { ViewProps } from 'react-native'

/** Lets a browser's arrow keys move what has the focus. The phone's screen readers offer actions for that. */
export const movedByKeys = (_move: (step: number) => void): ViewProps => ({})
