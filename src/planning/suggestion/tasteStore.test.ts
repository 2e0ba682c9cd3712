import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { storage } from '../../platform/storage'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { createTasteStore } from './tasteStore'
import { addCustomTaste, deleteTaste, NO_TASTES, type Tastes } from './tastes'

const SELECTED = 'plan_ai_taste_selected_v1'
const CUSTOM = 'plan_ai_taste_custom_options_v1'
const HIDDEN = 'plan_ai_taste_hidden_default_options_v1'
const broth = { id: 'custom:broth', label: 'broth' }

beforeEach(() => {
  takeNewPhone()
  phone.values.set(SELECTED, '["light",3]')
  phone.values.set(CUSTOM, JSON.stringify([broth, { id: 'custom:x' }]))
  phone.values.set(HIDDEN, '["lowFat"]')
})
afterEach(() => vi.restoreAllMocks())

async function open() {
  let shown: Tastes = NO_TASTES
  const store = createTasteStore(tastes => {
    shown = tastes
  })
  await store.load()
  return { store, shown: () => shown }
}

test('tastes come back as they were left, without what is no taste', async () => {
  const { store, shown } = await open()
  expect(shown()).toEqual({ selected: ['light'], custom: [broth], hidden: ['lowFat'] })
  await store.change(tastes => addCustomTaste(tastes, '少放 盐'))
  await store.change(tastes => deleteTaste(tastes, 'light'))
  await store.change(tastes => deleteTaste(tastes, broth.id))
  const salt = { id: 'custom:%E5%B0%91%E6%94%BE%20%E7%9B%90', label: '少放 盐' }
  const left = { selected: [salt.id], custom: [salt], hidden: ['lowFat', 'light'] }
  expect(shown()).toEqual(left)
  expect((await open()).shown()).toEqual(left)
})

test('an unreadable text makes room and costs no other list', async () => {
  phone.values.set(CUSTOM, '[{"id":')
  const { shown } = await open()
  expect(shown()).toEqual({ selected: ['light'], custom: [], hidden: ['lowFat'] })
  expect(phone.values.get(CUSTOM)).toBe('[]')
})

test('a list that could not be read stays on the phone until the user changes it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const read = storage.getItem
  const stored = phone.values.get(CUSTOM)
  vi.spyOn(storage, 'getItem').mockImplementation(key =>
    key === CUSTOM ? Promise.reject(new Error('locked')) : read(key),
  )
  const { store, shown } = await open()
  expect(shown()).toEqual({ selected: ['light'], custom: [], hidden: ['lowFat'] })
  await store.change(() => ({ selected: [] }))
  expect(phone.values.get(CUSTOM)).toBe(stored)
  await store.change(tastes => addCustomTaste(tastes, 'soup'))
  expect(phone.values.get(CUSTOM)).toBe('[{"id":"custom:soup","label":"soup"}]')
})

test('a taste chosen while the stored ones are being read joins them', async () => {
  let shown: Tastes = NO_TASTES
  const store = createTasteStore(tastes => {
    shown = tastes
  })
  void store.load()
  await store.change(({ selected }) => ({ selected: [...selected, 'lowSalt'] }))
  expect(shown.selected).toEqual(['light', 'lowSalt'])
})
