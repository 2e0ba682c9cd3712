/*
 * Checks the delay between ticking and storing, with `passTime` moving the clock by hand.
 */
import { expect, test } from 'vitest'
import { passTime } from '../../platform/clock.node'
import { createCompletions } from './completions'

/**
 * `store` is looked up on `list` at each call, and `Object.assign` returns that same object, so a
 * test can swap it midway.
 */
function openList() {
  const stored: number[] = []
  const list = { stored, ticked: [] as number[], store: async (id: number) => void stored.push(id) }
  const completions = createCompletions(
    id => list.store(id),
    ids => {
      list.ticked = [...ids]
    },
  )
  const failures: unknown[] = []
  const complete = (id: number) => completions.complete(id, error => failures.push(error))
  return Object.assign(list, { ...completions, complete, failures })
}

// Row 1 is ticked at 0 and row 2 at 300. At 450 the first is due; at 750 the second is too.
test('a ticked row is stored once, after its tick was seen', async () => {
  const list = openList()
  list.complete(1)
  passTime(300)
  list.complete(1)
  list.complete(2)
  expect(list.ticked).toEqual([1, 2])
  passTime(150)
  expect(list.stored).toEqual([1])
  passTime(300)
  expect(list.stored).toEqual([1, 2])
  await expect.poll(() => list.ticked).toEqual([])
})

test('leaving the list stores at once what was ticked a moment ago', () => {
  const list = openList()
  list.complete(1)
  list.complete(2)
  list.storeAll()
  passTime(1000)
  expect(list.stored).toEqual([1, 2])
})

// The tick goes after the rejected promise settles, hence the polling.
test('a row that could not be stored is reported, loses its tick and can be ticked again', async () => {
  const list = openList()
  const { store } = list
  list.store = () => Promise.reject(new Error('disk full'))
  list.complete(1)
  passTime(450)
  await expect.poll(() => list.ticked).toEqual([])
  expect(list.failures).toHaveLength(1)
  list.store = store
  list.complete(1)
  passTime(450)
  expect(list.stored).toEqual([1])
})
