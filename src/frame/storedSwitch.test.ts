import { afterEach, describe, expect, it, vi } from 'vitest'
import { storage } from '../platform/storage'
import { createStoredSwitch } from './storedSwitch'

afterEach(() => vi.restoreAllMocks())

describe('a stored switch', () => {
  it.each([
    ['1', true, true],
    ['true', true, true],
    ['0', false, false],
    ['false', false, false],
    ['yes', true, false],
  ])('reads "%s" as %s when on by default and as %s when off by default', async (text, on, off) => {
    await storage.setItem('switch', text)
    expect(await createStoredSwitch('switch', true).read()).toBe(on)
    expect(await createStoredSwitch('switch', false).read()).toBe(off)
  })

  it('keeps what the user chose while the stored value was still being read', async () => {
    await storage.setItem('switch', '1')
    const preference = createStoredSwitch('switch', true)
    const reading = preference.read()
    const writing = preference.write(false)
    expect(await reading).toBe(false)
    await writing
    expect(await createStoredSwitch('switch', true).read()).toBe(false)
  })

  it('takes a failed write back where asked to, and says that it failed', async () => {
    const heard: boolean[] = []
    const preference = createStoredSwitch('other', false, { undoFailedWrite: true })
    preference.subscribe(on => heard.push(on))
    vi.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'))
    await expect(preference.write(true)).rejects.toThrow('full')
    expect(heard).toEqual([true, false])
  })
})
