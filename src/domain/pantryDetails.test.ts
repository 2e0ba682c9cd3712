import { expect, test } from 'vitest'
import {
  defaultPantryDetails,
  isPantryDate,
  pantryDetailsSnapshot,
  resolvePantryDetails,
} from './pantryDetails'

const boughtOn = new Date(2024, 0, 31, 9)

test.each([
  ['大米', '粮食', undefined, 'ambient', '2024-02-01'],
  ['米饭', '粮食', undefined, 'refrigerated', '2024-02-03'],
  ['葱', '调料', undefined, 'refrigerated', '2024-02-03'],
  ['花椒', '调料', undefined, 'ambient', '2024-02-01'],
  ['果汁', '饮品', undefined, 'refrigerated', '2024-02-03'],
  ['虾皮', '海鲜', undefined, 'ambient', '2024-02-01'],
  ['酸奶', '蛋奶', undefined, 'refrigerated', '2024-02-03'],
  ['猪肉', '肉类', 'frozen', 'frozen', '2024-04-30'],
  ['虾', '海鲜', 'frozen', 'frozen', '2024-03-31'],
  ['西兰花', '蔬菜', 'frozen', 'frozen', '2024-03-01'],
])('%s (%s, %s) is kept %s until %s', (name, category, given, storage, expiresOn) => {
  expect(defaultPantryDetails(name, category, given, boughtOn)).toEqual({
    storage,
    expiresOn,
    expiryEstimated: true,
  })
})

test('pantry dates name real days from 1900 on', () => {
  const dates =
    '2024-02-29 1900-01-01 2023-02-29 1899-12-31 0024-01-01 2024-2-9 2024-13-01 2024-00-10 2024-01-00'.split(
      ' ',
    )
  expect([...dates, ' 2024-01-01', ''].filter(isPantryDate)).toEqual(['2024-02-29', '1900-01-01'])
})

test('what is missing gets its default, and null means no expiry', () => {
  const tofu = { canonicalName: '豆腐', category: '其他' }
  const resolve = (details: object) => resolvePantryDetails({ ...tofu, ...details }, boughtOn)
  const cold = { storage: 'refrigerated', purchasedOn: '2024-01-31' }
  const estimate = { ...cold, expiresOn: '2024-02-03', expiryEstimated: true }
  expect(resolve({})).toEqual(estimate)
  expect(resolve({ purchasedOn: '', expiresOn: '', expiryEstimated: false })).toEqual(estimate)
  expect(resolve({ quantity: ' 2 块 ', expiresOn: null })).toEqual({ ...cold, quantity: '2 块' })
  expect(resolve({ expiresOn: '2024-05-01' })).toEqual({
    ...cold,
    expiresOn: '2024-05-01',
    expiryEstimated: false,
  })
  expect(resolve({ quantity: ` ${'多'.repeat(58)} ` }).quantity).toHaveLength(58)
})

test.each([
  [{ quantity: ` ${'多'.repeat(59)} `, purchasedOn: 'bad' }, 'Invalid pantry quantity'],
  [{ quantity: null }, 'Invalid pantry quantity'],
  [{ purchasedOn: '2024-02-30', storage: 'bad' }, 'Invalid pantry purchase date'],
  [{ storage: '', expiresOn: 'bad' }, 'Invalid pantry storage'],
  [{ expiresOn: '2024-2-1' }, 'Invalid pantry expiry date'],
])('%j is refused: %s', (details, message) => {
  expect(() => resolvePantryDetails({ canonicalName: '豆腐', category: '其他', ...details })).toThrow(message)
})

test('a backup copies the details that are present, null included', () => {
  const item = { id: 1, canonicalName: '盐', category: '调料', createdAt: '', updatedAt: '' }
  expect(pantryDetailsSnapshot({ ...item, expiresOn: null, quantity: '', storage: undefined })).toEqual({
    quantity: '',
    expiresOn: null,
  })
})
