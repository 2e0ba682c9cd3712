/*
 * Runs the phone's `downloadFile` against a mocked expo-file-system and looks at the address that
 * reaches the library.
 */
import { expect, test, vi } from 'vitest'
// With its ending: the phone's side, not the one for tests.
import { downloadFile } from './files.js'

/**
 * Hoisted, because `vi.mock` factories run before the file's ordinary constants exist.
 */
const downloadFileAsync = vi.hoisted(() => vi.fn())
vi.mock('expo-file-system/legacy', () => ({}))
vi.mock('expo-file-system', () => {
  class File {
    static downloadFileAsync = downloadFileAsync
    exists = false
    async move() {}
  }
  return { File, Directory: File, Paths: {} }
})

test('downloads from addresses as picture servers write them', async () => {
  await downloadFile('https://i.test/红 烧.jpg?view/w/660|slim&q=90%', 'file:///pictures/a.jpg')
  const [address] = downloadFileAsync.mock.lastCall ?? []
  // A bare % becomes %25 and a space %20, while the ? and & that divide the address stay.
  expect(address).toBe('https://i.test/%E7%BA%A2%20%E7%83%A7.jpg?view/w/660%7Cslim&q=90%25')
})
