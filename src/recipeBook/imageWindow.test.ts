/*
 * Checks the order of preparing and delivering with promises that the test settles by hand, so
 * that a request or a disposal can fall in the middle of a preparation.
 */
import { expect, test, vi } from 'vitest'
import { createRecipeBookImageWindow } from './imageWindow'

test('pictures are prepared one at a time, and only while they are wanted', async () => {
  const preparing = new Map<string, (uri: string | null) => void>()
  const started: string[] = []
  const delivered: string[] = []
  const window = createRecipeBookImageWindow(
    key => {
      started.push(key)
      return new Promise(resolve => preparing.set(key, resolve))
    },
    images => delivered.push(images.map(({ key, uri }) => `${key}=${uri}`).join(' ')),
  )
  const finish = async (key: string, uri: string | null) => {
    preparing.get(key)?.(uri)
    await vi.waitFor(() => expect(preparing.delete(key)).toBe(true))
    await Promise.resolve()
  }

  window.request(['a', 'b', 'c'])
  expect(started).toEqual(['a'])
  await finish('a', '1')
  expect(started).toEqual(['a', 'b'])
  // The reader has leafed on: what is kept comes again, and b comes too late.
  window.request(['c', 'a', 'd'])
  await finish('b', '2')
  expect(started).toEqual(['a', 'b', 'c'])
  await finish('c', null)
  window.dispose()
  await finish('d', '4')
  // The second `a=1` is the kept result, delivered at once by the second request; b was no longer
  // wanted and d finished after disposal.
  expect(delivered).toEqual(['a=1', 'a=1', 'c=null'])
})
