import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest'
import { isRecord } from '../domain/json'
import { storage } from '../platform/storage'
import { phone, takeNewPhone } from '../platform/testPhone.node'
import { subscribeLocalDataMutation } from './localDataChanges'
import { createStoredChoice, json, oneOf, onOff } from './storedChoice'

beforeEach(takeNewPhone)
afterEach(() => vi.restoreAllMocks())

const sizes = oneOf(['small', 'large'])
const openSize = (options?: Parameters<typeof createStoredChoice>[3]) =>
  createStoredChoice('size', 'small', sizes, options)

test.each([
  ['1', true, true],
  ['true', true, true],
  ['0', false, false],
  ['false', false, false],
  ['yes', true, false],
])('a switch reads "%s" as %s when on by default and as %s when off by default', async (text, on, off) => {
  phone.values.set('switch', text)
  expect(await createStoredChoice('switch', true, onOff).read()).toBe(on)
  expect(await createStoredChoice('switch', false, onOff).read()).toBe(off)
})

test('a text or record comes back as it was written, and the default for what cannot be understood', async () => {
  const openServings = () =>
    createStoredChoice(
      'servings',
      { people: 2 },
      json(stored => ({ people: isRecord(stored) && typeof stored.people === 'number' ? stored.people : 2 })),
    )
  await openSize().write('large')
  await openServings().write({ people: 5 })
  expect([...phone.values]).toEqual([
    ['size', 'large'],
    ['servings', '{"people":5}'],
  ])
  expect([await openSize().read(), await openServings().read()]).toEqual(['large', { people: 5 }])
  phone.values = new Map([
    ['size', 'LARGE'],
    ['servings', '{"people":'],
  ])
  expect([await openSize().read(), await openServings().read()]).toEqual(['small', { people: 2 }])
})

describe('a stored choice', () => {
  it('stands when it was made while the stored one was still being read', async () => {
    phone.values.set('size', 'small')
    const size = openSize()
    const reading = size.read()
    const writing = size.write('large')
    expect(await reading).toBe('large')
    await writing
    expect(await openSize().read()).toBe('large')
  })

  it('lasts until the app ends when it cannot be stored, or gives way where asked to', async () => {
    phone.values.set('size', 'large')
    const heard: string[] = []
    const [lasting, undone] = [openSize(), openSize({ undoFailedWrite: true })]
    for (const size of [lasting, undone]) {
      await size.read()
      size.subscribe(value => heard.push(value))
    }
    vi.spyOn(storage, 'setItem').mockRejectedValue(new Error('disk full'))
    await expect(lasting.write('small')).rejects.toThrow('disk full')
    expect(heard.splice(0)).toEqual(['small'])
    await expect(undone.write('small')).rejects.toThrow('disk full')
    expect(heard).toEqual(['small', 'large'])
  })

  it('is neither undone nor held up by the failure of an earlier one', async () => {
    vi.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('disk full'))
    const size = openSize({ undoFailedWrite: true })
    const first = size.write('small')
    const second = size.write('large')
    await expect(first).rejects.toThrow('disk full')
    expect(size.current()).toBe('large')
    await second
    expect([size.current(), phone.values.get('size')]).toEqual(['large', 'large'])
  })

  it('is told to the backup where it travels: before it is stored, or after when it may be undone', async () => {
    const storedWhenTold: unknown[] = []
    const stopListening = subscribeLocalDataMutation(() => storedWhenTold.push(phone.values.get('size')))
    await openSize().write('large')
    expect(storedWhenTold).toEqual([])
    await openSize({ travelsInBackup: true }).write('small')
    await openSize({ travelsInBackup: true, undoFailedWrite: true }).write('large')
    expect(storedWhenTold).toEqual(['large', 'large'])

    vi.spyOn(storage, 'setItem').mockRejectedValue(new Error('disk full'))
    await expect(openSize({ travelsInBackup: true, undoFailedWrite: true }).write('small')).rejects.toThrow()
    expect(storedWhenTold).toHaveLength(2)
    stopListening()
  })
})
