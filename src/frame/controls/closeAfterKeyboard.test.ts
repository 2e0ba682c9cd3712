import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createCloseAfterKeyboard } from './closeAfterKeyboard'

function openForm({ isTyping }: { isTyping: boolean }) {
  const listeners = new Set<() => void>()
  const closing = createCloseAfterKeyboard({
    isShown: () => isTyping,
    hide: () => {},
    onceHidden(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  })
  const close = vi.fn()
  return { close, tap: () => closing.close(close), leave: closing.cancel, listeners }
}

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('a form closes at once when nobody types', () => {
  const { tap, close } = openForm({ isTyping: false })
  tap()
  expect(close).toHaveBeenCalledOnce()
})

test('a form closes once when the keyboard has gone, however often it is asked', () => {
  const { tap, close, listeners } = openForm({ isTyping: true })
  tap()
  tap()
  expect(close).not.toHaveBeenCalled()
  for (const hidden of listeners) hidden()
  vi.runAllTimers()
  expect(close).toHaveBeenCalledOnce()
  expect(listeners.size).toBe(0)
})

test('a keyboard that never tells holds a form up for 700 ms, and not at all one that has gone', () => {
  const { tap, close, leave, listeners } = openForm({ isTyping: true })
  tap()
  vi.advanceTimersByTime(699)
  expect(close).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(close).toHaveBeenCalledOnce()

  tap()
  leave()
  vi.runAllTimers()
  expect(close).toHaveBeenCalledOnce()
  expect(listeners.size).toBe(0)
})
