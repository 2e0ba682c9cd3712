import { setImmediate } from 'node:timers/promises'
import { expect, test, vi } from 'vitest'
// With its ending: the phone's side, not the one for browsers.
import { apkInstaller } from './apkInstaller.js'
import { setPhoneActive } from './testPhone.node'

const startActivityAsync = vi.hoisted(() => vi.fn(() => new Promise(() => {})))
vi.mock('expo-intent-launcher', () => ({ startActivityAsync }))
vi.mock('expo-file-system', () => ({
  File: class {
    contentUri = 'content://files/a.apk'
  },
}))

test('the installer opens once the user is back in the app, which does not wait until it is closed', async () => {
  setPhoneActive(false)
  const opened = apkInstaller()?.install('file:///cache/a.apk', '')
  await setImmediate()
  expect(startActivityAsync).not.toHaveBeenCalled()

  setPhoneActive(true)
  await setImmediate()
  expect(startActivityAsync).toHaveBeenCalledWith(
    'android.intent.action.VIEW',
    expect.objectContaining({ data: 'content://files/a.apk' }),
  )
  setPhoneActive(false)
  expect(await opened).toBe(true)
})
