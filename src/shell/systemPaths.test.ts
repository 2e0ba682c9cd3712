import { expect, test } from 'vitest'
import { redirectSystemPath } from './systemPaths'

test.each([
  ['/settings', '/profile-settings'],
  ['quorvelapp://settings?from=x', 'quorvelapp://profile-settings?from=x'],
  ['/(tabs)/settings#top', '/profile-settings#top'],
  ['/x/settings', '/x/profile-settings'],
  ['/settings-old', '/settings-old'],
  ['/profile-settings', '/profile-settings'],
  ['/settings/more', '/settings/more'],
])('the system address %s opens %s', (path, opened) => {
  expect(redirectSystemPath({ path })).toBe(opened)
})
