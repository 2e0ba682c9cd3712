import { expect, test, vi } from 'vitest'

const KEY = '@support_anonymous_id'

async function startApp(stored?: string) {
  vi.resetModules()
  const { phone } = await import('../platform/testPhone.node')
  if (stored !== undefined) phone.values.set(KEY, stored)
  const { storage } = await import('../platform/storage')
  return { phone, storage, ...(await import('./supportIdentity')) }
}

test('the first callers share one new identity', async () => {
  const app = await startApp()
  const reads = vi.spyOn(app.storage, 'getItem')
  expect(app.getSupportIdentitySync()).toBeNull()
  const [one, other] = await Promise.all([app.ensureSupportIdentity(), app.ensureSupportIdentity()])
  expect(one).toMatch(/^[0-9a-f]{8}$/)
  expect(other).toBe(one)
  expect(reads).toHaveBeenCalledOnce()
  expect(app.getSupportIdentitySync()).toBe(one)
  expect(app.phone.values.get(KEY)).toBe(one)
})

test.each([
  ['12ab34cd', '12ab34cd', '12ab34cd'],
  [' kitchen-7f3a-99 ', 'kitchen7', 'kitchen7'],
  ['twelve_chars', 'twelve_chars', 'twelve_chars'],
  ['thirteen_char', 'thirteen', 'thirteen'],
  [' 12ab34cd ', '12ab34cd', ' 12ab34cd '],
])('an identity stored as "%s" is used as "%s"', async (stored, used, storedAfterwards) => {
  const app = await startApp(stored)
  expect(await app.ensureSupportIdentity()).toBe(used)
  expect(app.phone.values.get(KEY)).toBe(storedAfterwards)
})

test('a storage failure reaches the waiting callers, and the next call tries again', async () => {
  const app = await startApp('12ab34cd')
  vi.spyOn(app.storage, 'getItem').mockRejectedValueOnce(new Error('disk'))
  await expect(app.ensureSupportIdentity()).rejects.toThrow('disk')
  expect(await app.ensureSupportIdentity()).toBe('12ab34cd')
})
