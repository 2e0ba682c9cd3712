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
  const waiting: AlertRequest[] = []
  const listeners = new Set<() => void>()
  let current: AlertRequest | null = null

  function show(next: AlertRequest | null) {
    current = next
    for (const listener of listeners) listener()
  }

  function close({ options }: AlertRequest, button: AlertButton | undefined, dismissed: boolean) {
    show(waiting.shift() ?? null)
    // After the alert has left: a handler may open another screen or raise the next alert.
    setTimeout(() => {
      button?.onPress?.()
      if (dismissed) options?.onDismiss?.()
    }, 0)
  }

  return {
    raise(request) {
      if (current) waiting.push(request)
      else show(request)
    },
    current: () => current,
    subscribe(listener) {
      listeners.add(listener)
      return () => {
        listeners.delete(listener)
      }
    },
    pressButton(button) {
      // A second touch on a button that is fading out must not answer the next alert.
      if (current?.buttons.some(shown => shown === button)) close(current, button, false)
    },
    pressBackKey() {
      const cancel = current?.buttons.find(button => button.style === 'cancel')
      if (current && (cancel || current.options?.cancelable)) close(current, cancel, true)
    },
    pressBeside() {
      const cancel = current?.buttons.find(button => button.style === 'cancel')
      if (current?.options?.cancelable) close(current, cancel, true)
    },
  }
}
