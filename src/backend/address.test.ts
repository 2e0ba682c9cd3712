import { afterEach, expect, test, vi } from 'vitest'
import { getBackendBaseUrl } from '../platform/backEndAddress'
import { buildExtras } from '../platform/buildExtras'
import { getBackendRequestHeaders } from './address'
import { settings } from './settings'
import { ensureSupportIdentity } from './supportIdentity'

vi.mock('../platform/buildExtras', () => ({ buildExtras: vi.fn(() => ({})) }))
afterEach(() => {
  vi.unstubAllEnvs()
  vi.mocked(buildExtras).mockReturnValue({})
})

test.each([
  ['https://kitchen.example', 'https://kitchen.example'],
  ['https://kitchen.example/', 'https://kitchen.example'],
  ['https://kitchen.example//', 'https://kitchen.example/'],
])('calls to %s begin with %s', (configured, base) => {
  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', configured)
  expect(getBackendBaseUrl()).toBe(base)
})

test('a value of the build configuration goes before the environment, unless it is empty', () => {
  vi.stubEnv('EXPO_PUBLIC_BACKEND_URL', 'https://environment.example')
  vi.mocked(buildExtras).mockReturnValue({ backendUrl: 'https://configuration.example' })
  expect(getBackendBaseUrl()).toBe('https://configuration.example')
  vi.mocked(buildExtras).mockReturnValue({ backendUrl: '' })
  expect(getBackendBaseUrl()).toBe('https://environment.example')
})

test('headers carry what is known, shortened, and leave out what is blank', async () => {
  vi.stubEnv('EXPO_PUBLIC_BACKEND_BEARER', '  ')
  expect(getBackendRequestHeaders({ feature: '  ' })).toEqual({})
  const identity = await ensureSupportIdentity()
  vi.stubEnv('EXPO_PUBLIC_BACKEND_BEARER', ' key ')
  expect(getBackendRequestHeaders({ feature: 'x'.repeat(70), userId: ' ' })).toEqual({
    Authorization: 'Bearer key',
    'X-App-Feature': 'x'.repeat(64),
    'X-App-User-Id': identity,
  })
  expect(getBackendRequestHeaders({ userId: ` ${'u'.repeat(130)}` })['X-App-User-Id']).toBe('u'.repeat(128))
})

test.each([
  [undefined, true],
  ['', true],
  ['no', true],
  [' OFF ', false],
  [false, false],
  [0, false],
])('with the switch at %o the offer of cloud backup is %s', (value, offers) => {
  vi.mocked(buildExtras).mockReturnValue({ cloudBackupOnboarding: value })
  expect(settings.offersCloudBackup).toBe(offers)
})
