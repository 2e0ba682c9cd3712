/*
 * Drives the sheet's state machine against a host that only records its calls in order. Nothing is
 * reported by itself: a test has to call hasCome, hasStopped or hasGone at the point where a sheet
 * would. Each test starts with its own presence and an empty list.
 */
import { expect, test } from 'vitest'
import { createSheetPresence } from './sheetPresence'

function start() {
  const calls: string[] = []
  const presence = createSheetPresence({
    present: () => calls.push('present'),
    dismiss: () => calls.push('dismiss'),
    closedByUser: () => calls.push('closed by user'),
  })
  return { presence, calls }
}

test('only the user’s own closing is reported', () => {
  const { presence, calls } = start()
  presence.want(true)
  presence.hasCome()
  // The owner still wants the sheet and it isn't leaving, so this counts as the user's closing.
  // The want(false) after it finds the sheet gone and dismisses nothing.
  presence.hasGone()
  presence.want(false)
  expect(calls).toEqual(['present', 'closed by user'])

  presence.want(true)
  presence.hasCome()
  presence.want(false)
  presence.hasGone()
  expect(calls.slice(2)).toEqual(['present', 'dismiss'])
})

test('a change of mind waits until the sheet has come or gone', () => {
  const { presence, calls } = start()
  presence.want(true)
  presence.want(false)
  expect(calls).toEqual(['present'])
  presence.hasCome()
  expect(calls).toEqual(['present', 'dismiss'])
  presence.want(true)
  expect(calls).toEqual(['present', 'dismiss'])
  presence.hasGone()
  expect(calls).toEqual(['present', 'dismiss', 'present'])
})

test('a sheet that the user closes while it is still coming closes once it has come', () => {
  const { presence, calls } = start()
  presence.want(true)
  presence.closeForUser()
  expect(calls).toEqual(['present'])
  presence.hasCome()
  presence.hasGone()
  expect(calls).toEqual(['present', 'dismiss', 'closed by user'])
})

test('a sheet that comes to rest although it was dismissed is dismissed again', () => {
  const { presence, calls } = start()
  presence.want(true)
  presence.want(false)
  presence.hasCome()
  // The first dismissal is still noted, so coming to rest repeats it. hasGone clears that note,
  // and the later hasStopped counts as hasCome.
  presence.hasStopped()
  expect(calls).toEqual(['present', 'dismiss', 'dismiss'])
  presence.hasGone()
  presence.want(true)
  presence.hasStopped()
  expect(calls.slice(3)).toEqual(['present'])
})
