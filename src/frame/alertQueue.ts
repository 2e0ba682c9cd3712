import { createLiveState } from '../domain/liveState'
import type { AlertButton, AlertRequest } from './alerts'

export interface AlertQueue {
  raise(request: AlertRequest): void
  /** The alert on screen. */
  current(): AlertRequest | null
  subscribe(listener: () => void): () => void
  pressButton(button: AlertButton): void
  pressBackKey(): void
  pressBeside(): void
}

/** Shows one alert at a time, in the order in which they were raised. */
export function createAlertQueue(): AlertQueue {
  const { read, subscribe, change } = createLiveState<{ alerts: AlertRequest[]; isClosing: boolean }>({
    alerts: [],
    isClosing: false,
  })
  const current = () => (read().isClosing ? null : (read().alerts[0] ?? null))

  /** Takes the alert off the screen, for a button or without one. */
  function close(button: AlertButton | undefined, dismissed: boolean) {
    const [closed, ...alerts] = read().alerts
    // The next alert opens anew, as any other: the second of a double touch must not answer it.
    change({ alerts, isClosing: true })
    // After the alert has left: a handler may open another screen or raise the next alert.
    setTimeout(() => {
      change({ isClosing: false })
      button?.onPress?.()
      if (dismissed) closed?.options?.onDismiss?.()
    }, 0)
  }

  const cancelButton = () => current()?.buttons.find(button => button.style === 'cancel')

  return {
    raise: request => change({ alerts: [...read().alerts, request] }),
    current,
    subscribe,
    pressButton(button) {
      // A second touch on a button that is fading out must not answer the next alert.
      if (current()?.buttons.some(shown => shown === button)) close(button, false)
    },
    pressBackKey() {
      const cancel = cancelButton()
      if (cancel || current()?.options?.cancelable) close(cancel, true)
    },
    pressBeside() {
      if (current()?.options?.cancelable) close(cancelButton(), true)
    },
  }
}
