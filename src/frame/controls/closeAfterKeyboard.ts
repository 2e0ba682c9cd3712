/** When a phone doesn't say that its keyboard has gone. */
const LONGEST_WAIT = 700

export interface ShownKeyboard {
  isShown: () => boolean
  hide: () => void
  /** Gives the function that stops listening. */
  onceHidden: (listener: () => void) => () => void
}

/** Closes what lies behind the keyboard once the keyboard has gone: a sheet and a keyboard sinking together jerk. */
export function createCloseAfterKeyboard(keyboard: ShownKeyboard) {
  let cancelPending: (() => void) | undefined
  const cancel = () => {
    cancelPending?.()
    cancelPending = undefined
  }
  return {
    close(close: () => void) {
      if (cancelPending) return
      if (keyboard.isShown()) {
        const finish = () => {
          cancel()
          close()
        }
        const stopListening = keyboard.onceHidden(finish)
        const timer = setTimeout(finish, LONGEST_WAIT)
        cancelPending = () => {
          stopListening()
          clearTimeout(timer)
        }
        keyboard.hide()
      } else {
        keyboard.hide()
        close()
      }
    },
    cancel,
  }
}
