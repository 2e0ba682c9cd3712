/*
 * Checks how an interrupted pick finds its photo by file time and size when the system holds no
 * pending result.
 */
import { mkdirSync, utimesSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { expect, test, vi } from 'vitest'
// With its ending: the phone's side, not the one for tests.
import { interruptedPick } from './picker.js'
import { phone } from './testPhone.node'

vi.mock('expo-image-picker', () => ({ getPendingResultAsync: async () => null }))

test('the photo is found that the camera wrote after the app had ended, and none that was picked before', async () => {
  // The folder is only made below, so a listing that fails has to count as empty.
  expect(await interruptedPick(0)).toEqual({ status: 'cancelled' })
  const folder = join(phone.folder, 'cache/ImagePicker')
  mkdirSync(folder)
  const files = { 'earlier.jpg': 10, 'photo.jpg': 30, 'cropped.jpg': 40, 'older.jpg': 20, 'waiting.jpg': 50 }
  for (const [name, seconds] of Object.entries(files)) {
    writeFileSync(join(folder, name), name === 'waiting.jpg' ? '' : 'x')
    utimesSync(join(folder, name), seconds, seconds)
  }
  const uris = [pathToFileURL(join(folder, 'cropped.jpg')).href]
  // File times are set in seconds, the opening time in milliseconds: after 25 s come photo.jpg
  // (30) and cropped.jpg (40), and the newest wins. waiting.jpg (50) is newer still, but empty.
  expect(await interruptedPick(25_000)).toEqual({ status: 'picked', uris })
  expect(await interruptedPick(45_000)).toEqual({ status: 'cancelled' })
})
