import { expect, test } from 'vitest'
import type { NewPantryItem } from '../domain/records'
import {
  editPantryItemsById,
  getAllPantryItems,
  insertPantryItemsIfMissing,
  type PantryUpsertOptions,
  upsertPantryItem,
} from './pantryRows'

const item = async (name: string) =>
  (await getAllPantryItems()).find(({ canonicalName }) => canonicalName === name)

test('food of a known name is merged into what is there', async () => {
  const put = (details: Partial<NewPantryItem>) =>
    upsertPantryItem({ canonicalName: ' 鸡蛋 ', category: '蛋奶', ...details })
  const bought = { quantity: '6个', purchasedOn: '2024-05-01', storage: 'refrigerated' } as const
  await put(bought)
  const first = await item('鸡蛋')
  expect(first).toMatchObject({ ...bought, expiresOn: '2024-05-04', expiryEstimated: true })

  await put({ category: '其他', purchasedOn: '' })
  expect(await item('鸡蛋')).toEqual({ ...first, category: '其他', updatedAt: expect.any(String) })
  await put({ expiresOn: '2024-06-01' })
  expect(await item('鸡蛋')).toMatchObject({
    quantity: '6个',
    expiresOn: '2024-06-01',
    expiryEstimated: false,
  })
  await put({ expiresOn: null })
  const { expiresOn, expiryEstimated, quantity } = (await item('鸡蛋')) ?? {}
  expect([expiresOn, expiryEstimated, quantity]).toEqual([undefined, undefined, '6个'])
})

test('an edit replaces the details as a whole, food from a backup gets none, and an expiry can stay open', async () => {
  await upsertPantryItem({ canonicalName: '米', category: '粮食', quantity: '1袋' })
  const id = (await item('米'))?.id
  await upsertPantryItem({ canonicalName: '糯米', category: '粮食' }, { editId: id })
  expect(await item('糯米')).toMatchObject({
    id,
    quantity: undefined,
    storage: undefined,
    expiresOn: undefined,
  })
  await expect(upsertPantryItem({ canonicalName: 'x', category: '' }, { editId: 999 })).rejects.toThrow(
    'Pantry item no longer exists',
  )
  const createdAt = '2020-01-01T00:00:00.000Z'
  await upsertPantryItem({ canonicalName: '旧', category: '其他', createdAt })
  expect(await item('旧')).toMatchObject({ createdAt, storage: undefined, expiresOn: undefined })
  await upsertPantryItem({ canonicalName: '新', category: '其他' }, { defaultExpiry: false })
  expect(await item('新')).toMatchObject({ storage: 'refrigerated', expiresOn: undefined })
})

test.each<[string, Partial<NewPantryItem>, PantryUpsertOptions?]>([
  ['Invalid pantry expiry date', { expiresOn: '2024-02-30', purchasedOn: 'x' }],
  ['Invalid pantry purchase date', { purchasedOn: 'x', storage: 'oven' as never }],
  ['Invalid pantry storage', { storage: 'oven' as never, quantity: '1'.repeat(61) }],
  ['Invalid pantry quantity', { quantity: '1'.repeat(61) }],
])('%s is refused before anything is written', async (message, details) => {
  await expect(upsertPantryItem({ canonicalName: '错', category: '其他', ...details })).rejects.toThrow(
    message,
  )
  expect(await item('错')).toBeUndefined()
})

test('several things are added at once or not at all, and edited together', async () => {
  await upsertPantryItem({ canonicalName: '盐', category: '调料', quantity: '1包' })
  const add = (...items: Partial<NewPantryItem>[]) =>
    insertPantryItemsIfMissing(items.map(given => ({ canonicalName: '', category: '调料', ...given })))
  await expect(add({ canonicalName: '醋' }, { canonicalName: '油', purchasedOn: 'x' })).rejects.toThrow()
  expect(await item('醋')).toBeUndefined()
  await add(
    { canonicalName: '盐', quantity: '9包' },
    { canonicalName: ' ' },
    { canonicalName: '糖', category: '零食' },
  )
  const [salt, sugar] = [await item('盐'), await item('糖')]
  expect(salt?.quantity).toBe('1包')
  const ids = [salt?.id ?? 0, sugar?.id ?? 0]
  await editPantryItemsById(ids, { type: 'category', category: '调料' })
  expect((await item('盐'))?.updatedAt).toBe(salt?.updatedAt)
  expect((await item('糖'))?.category).toBe('调料')
  await editPantryItemsById(ids, { type: 'delete' })
  expect([await item('盐'), await item('糖')]).toEqual([undefined, undefined])
})
