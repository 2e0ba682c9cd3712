/*
 * Tests the alert queue through showAlert, with the queue installed as the receiver of alerts.
 * Fake timers hold back the queue's timeout, so a test can look at the gap between one alert
 * closing and the next one showing. Each test gets a fresh queue, and the former receiver is
 * restored afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { type AlertQueue, createAlertQueue } from './alertQueue'
import { type AlertButton, showAlert, takeOverAlerts } from './alerts'

let queue: AlertQueue
let handBack: () => void

beforeEach(() => {
  vi.useFakeTimers()
  queue = createAlertQueue()
  handBack = takeOverAlerts(queue.raise)
})
afterEach(() => {
  handBack()
  vi.useRealTimers()
})

/**
 * Returns the button so that a test can press the same object twice.
 */
function pressFirstButton() {
  const button = queue.current()?.buttons[0]
  if (button) queue.pressButton(button)
  return button
}

describe('the alert queue', () => {
  it('shows one alert after another and runs a handler only once its alert has closed', () => {
    showAlert('first', undefined, [{ text: 'Ask', onPress: () => showAlert('from the handler') }])
    showAlert('second')
    expect(queue.current()?.title).toBe('first')

    const pressed = pressFirstButton()
    // This second touch falls into the gap and must do nothing, or 'second' would be lost.
    if (pressed) queue.pressButton(pressed)
    // Its window goes before the next one comes.
    expect(queue.current()).toBe(null)
    vi.runAllTimers()
    // The handler ran in that timeout, when 'second' was already waiting, so its own alert comes
    // after it.
    expect(queue.current()).toMatchObject({ title: 'second', buttons: [{ text: '确定' }] })

    pressFirstButton()
    vi.runAllTimers()
    expect(queue.current()?.title).toBe('from the handler')
  })

  it.each([
    // way, cancel button, cancelable, what runs (null: the alert stays)
    ['pressBackKey', true, false, ['cancel', 'dismiss']],
    ['pressBackKey', false, true, ['dismiss']],
    ['pressBackKey', false, false, null],
    ['pressBeside', true, true, ['cancel', 'dismiss']],
    ['pressBeside', false, true, ['dismiss']],
    ['pressBeside', true, false, null],
  ] as const)('%s with cancel button %s and cancelable %s runs %s', (way, hasCancel, cancelable, runs) => {
    const ran: string[] = []
    // 'delete' is in none of the expected lists: closing without a button press must not run it.
    const buttons: AlertButton[] = [{ style: 'destructive', onPress: () => ran.push('delete') }]
    if (hasCancel) buttons.push({ style: 'cancel', onPress: () => ran.push('cancel') })
    showAlert('Delete?', '', buttons, { cancelable, onDismiss: () => ran.push('dismiss') })

    queue[way]()
    vi.runAllTimers()
    expect(queue.current() === null).toBe(runs !== null)
    expect(ran).toEqual(runs ?? [])
  })
})
