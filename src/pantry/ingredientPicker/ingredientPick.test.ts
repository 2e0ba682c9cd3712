import { expect, test } from 'vitest'
import type { PantryItem } from '../../domain/records'
import type { PantryCatalogEntry } from '../ingredientCatalog'
import { layChipRows } from './chipRows'
import {
  buildPickCatalog,
  changePicked,
  EMPTY_PICK,
  findCustomEntry,
  type IngredientPick,
  listOwnedNames,
  listPending,
  pickCustomEntry,
  togglePick,
  toPantryItems,
} from './ingredientPick'

const MORNING = new Date(2026, 6, 10, 9)
const pantry = [{ canonicalName: '番茄', category: '蔬菜' }] as PantryItem[]
const catalogOf = ({ customEntries }: IngredientPick = EMPTY_PICK) =>
  buildPickCatalog(pantry, [], customEntries)

function entryOf(name: string): PantryCatalogEntry {
  const entry = catalogOf().find(({ canonicalName }) => canonicalName === name)
  if (!entry) throw new Error(`${name} can't be picked`)
  return entry
}
const pick = (picked: IngredientPick, name: string, searchText = '') =>
  togglePick(picked, entryOf(name), searchText, MORNING)

function written(picked: IngredientPick) {
  return toPantryItems(
    listPending(catalogOf(picked), picked, listOwnedNames(catalogOf(picked), pantry)),
    picked,
  )
}

test('an amount behind the searched name goes to that ingredient alone, and all are written in catalog order', () => {
  const picked = ['牛肉', '土豆', '西红柿'].reduce((all, name) => pick(all, name, '马铃薯 3个'), EMPTY_PICK)
  expect(written(picked)).toEqual([
    {
      canonicalName: '土豆',
      category: '蔬菜',
      quantity: '3个',
      storage: 'refrigerated',
      purchasedOn: '2026-07-10',
      expiresOn: '2026-07-13',
      expiryEstimated: true,
    },
    expect.objectContaining({ canonicalName: '牛肉', category: '肉类' }),
  ])
  expect(written(picked)[1]).not.toHaveProperty('quantity')
})

test('details survive unselecting', () => {
  const edited = changePicked(pick(EMPTY_PICK, '土豆'), catalogOf(), '土豆', {
    quantity: '9个',
    expiresOn: null,
  })
  const unselected = pick(edited, '土豆')
  expect(written(unselected)).toEqual([])
  expect(written(pick(unselected, '土豆'))).toMatchObject([{ quantity: '9个', expiresOn: null }])
})

test.each([
  ['番茄 2个', undefined],
  ['洋芋', undefined],
  ['  ', undefined],
  ['西红柿2个', undefined],
  ['折耳根 一把', '折耳根'],
])('the search text %j offers to add %s', (searchText, name) => {
  expect(findCustomEntry(searchText, catalogOf())?.canonicalName).toBe(name)
})

test('an ingredient typed in joins the catalog and can be renamed into another one', () => {
  const entry = findCustomEntry('折耳根 一把', catalogOf())
  if (!entry) throw new Error('Nothing to add')
  const picked = pickCustomEntry(EMPTY_PICK, entry, '折耳根 一把', MORNING)
  expect(written(picked)).toMatchObject([{ canonicalName: '折耳根', quantity: '一把' }])

  const rename = (canonicalName: string, category: string) =>
    changePicked(picked, catalogOf(picked), '折耳根', { quantity: '1袋' }, { canonicalName, category })
  expect(written(rename('鱼腥草', '蔬菜'))).toEqual([
    { canonicalName: '鱼腥草', category: '蔬菜', quantity: '1袋' },
  ])
  expect(written(rename('牛肉', '其他'))).toMatchObject([{ canonicalName: '牛肉', category: '肉类' }])
  expect(catalogOf(rename('牛肉', '其他')).some(({ canonicalName }) => canonicalName === '折耳根')).toBe(true)
})

test('chips fill their lines, and the first line of a category carries its heading', () => {
  const entries = ['土豆', '牛肉', '胡萝卜', '西红柿', '黄瓜'].map(entryOf)
  const rows = layChipRows(entries, name => name, 200).map(row => [
    row.heading,
    ...row.entries.map(entry => entry.canonicalName),
  ])
  expect(rows).toEqual([
    ['蔬菜', '土豆', '胡萝卜'],
    [undefined, '西红柿', '黄瓜'],
    ['肉类', '牛肉'],
  ])
})
