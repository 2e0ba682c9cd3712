/*
 * Checks the pure form steps without rendering anything: a form is opened at a fixed time, sent
 * through one or more steps, and its fields or the details made from it are compared. Names,
 * categories and shelf lives come from the real domain functions, so a change to those tables can
 * alter the dates and names expected here.
 */
import { describe, expect, test } from 'vitest'
import {
  canonicalNameOf,
  chooseExpiry,
  choosePurchaseDate,
  chooseStorage,
  chooseUnit,
  daysUntil,
  detailsOfForm,
  type EditedPantryItem,
  estimateExpiry,
  findProblem,
  newIdentity,
  openPantryItemForm,
  type PantryItemForm,
  renameFood,
  shownAmount,
  stepQuantity,
  switchExpiry,
  typeAmount,
} from './pantryItemForm'

/**
 * Months count from zero, so this is 10 July 2026 at nine, local time.
 */
const MORNING = new Date(2026, 6, 10, 9)
const NEW_FOOD: EditedPantryItem = { canonicalName: '', category: '其他' }
/**
 * With isNew left false an empty quantity stays empty; only a new food gets "1个".
 */
const open = (item = NEW_FOOD, isNew = false) => openPantryItemForm(item, isNew, MORNING)

test('a new food starts with one piece in the fridge, an estimate held ready', () => {
  const form = open(NEW_FOOD, true)
  expect(form).toMatchObject({ quantity: '1个', storage: 'refrigerated', purchasedOn: '2026-07-10' })
  expect(form).toMatchObject({ hasExpiry: false, expiresOn: '2026-07-13', isExpiryEstimated: true })
  // The name is checked before the dates, so an empty one is reported first.
  expect(findProblem(form, [])).toBe('nameRequired')
})

test('a stored food without expiry opens with the estimate held ready, a date without a mark is the user’s', () => {
  const milk: EditedPantryItem = { canonicalName: '牛奶', category: '蛋奶', storage: 'frozen' }
  // Frozen, the estimate lies 30 days after the opening day, which stands in for the missing
  // purchase date.
  expect(open({ ...milk, expiresOn: null })).toMatchObject({ hasExpiry: false, expiresOn: '2026-08-09' })
  expect(open({ ...milk, expiresOn: '2026-07-20' })).toMatchObject({
    hasExpiry: true,
    isExpiryEstimated: false,
  })
})

describe('quantity', () => {
  // Columns are the stored quantity, the typed text and the result. A bare amount keeps the old
  // unit, and text without an amount is stored as it is.
  test.each([
    ['', '3', '3个'],
    ['500克', '3', '3克'],
    ['500克', '3 根', '3根'],
    ['500克', '2.5', '2.5克'],
    ['500克', '1/2', '1/2克'],
    ['500克', '2-3 根', '2-3根'],
    ['500克', '2 pounds', '2 pounds'],
    ['500克', '适量', '适量'],
    ['500克', '', ''],
  ])('%s typed over with %s becomes %s', (quantity, typed, expected) => {
    expect(typeAmount(open({ ...NEW_FOOD, quantity }), typed).quantity).toBe(expected)
  })

  test.each(['2.5', '1/2', '1 1/2', '2-3'])('%s can be typed figure by figure over 500克', amount => {
    let form = typeAmount(open({ ...NEW_FOOD, quantity: '500克' }), '')
    for (let length = 1; length <= amount.length; length++) {
      const typed = amount.slice(0, length)
      form = typeAmount(form, typed)
      // At "2." the quantity is already "2克", yet the field must still show the point, or "2.5"
      // could never be typed.
      expect(shownAmount(form)).toBe(typed)
    }
    expect(form.quantity).toBe(`${amount}克`)
    expect(detailsOfForm(typeAmount(form, '2.')).quantity).toBe('2克')
  })

  // Going down stops at one: "1.5克" gives "1克", while "1个" and "1/2斤" give undefined. An empty
  // quantity counts as zero, so it can only go up.
  test.each([
    ['1个', '2个', undefined],
    ['2.2克', '3.2克', '1.2克'],
    ['1.5克', '2.5克', '1克'],
    ['1/2斤', '1 1/2斤', undefined],
    ['2½ cups', '3½ cups', '1½ cups'],
    ['2-3个', '3-4个', '1-2个'],
    ['1-2个', '2-3个', '1个'],
    ['半斤', '1½斤', undefined],
    ['约200克', '201克', '199克'],
    ['', '1个', undefined],
    ['适量', undefined, undefined],
  ])('%s goes up to %s and down to %s', (quantity, more, less) => {
    const form = open({ ...NEW_FOOD, quantity })
    expect(stepQuantity(form, 1)?.quantity).toBe(more)
    expect(stepQuantity(form, -1)?.quantity).toBe(less)
  })

  test('a unit makes an amount of one where there is none', () => {
    expect(chooseUnit(open(), '袋').quantity).toBe('1袋')
    expect(chooseUnit(open({ ...NEW_FOOD, quantity: '适量' }), '袋').quantity).toBe('1袋')
    expect(chooseUnit(open({ ...NEW_FOOD, quantity: '2-3个' }), '袋').quantity).toBe('2-3袋')
  })
})

describe('name', () => {
  test('brings amount, category, storage and expiry', () => {
    const form = renameFood(open(NEW_FOOD, true), '马铃薯 2个')
    expect(form).toMatchObject({ quantity: '2个', category: '蔬菜', storage: 'refrigerated' })
    // The form keeps the text as typed; the amount is cut off and the synonym resolved only here.
    expect(newIdentity(form, NEW_FOOD, true)).toEqual({ canonicalName: '土豆', category: '蔬菜' })
    expect(renameFood(form, '大米')).toMatchObject({ storage: 'ambient', expiresOn: '2026-07-11' })
  })

  test('leaves alone what the user chose', () => {
    const chosen = chooseExpiry(chooseStorage(open(NEW_FOOD, true), 'frozen'), '2027-01-01')
    // The third argument is a category chosen from the library, which replaces the inferred one.
    expect(renameFood(chosen, '大米', '粮食')).toMatchObject({ storage: 'frozen', expiresOn: '2027-01-01' })
  })

  test('is handed over only when it is another one', () => {
    const tomato: EditedPantryItem = { canonicalName: '番茄', category: '水果' }
    const form = open(tomato)
    // Both words lead to the same canonical name, so there is nothing to rename.
    expect(newIdentity(renameFood(form, '西红柿'), tomato, false)).toBeUndefined()
    expect(newIdentity(renameFood(form, '牛肉'), tomato, false)).toEqual({
      canonicalName: '牛肉',
      category: '肉类',
    })
  })

  test('of another food is refused, also in other words', () => {
    expect(findProblem(renameFood(open(), '番茄 2个'), ['西红柿'])).toBe('nameTaken')
    // A related food is no clash; only equal keys are.
    expect(findProblem(renameFood(open(), '鸡肉'), ['鸡胸'])).toBeUndefined()
    expect(canonicalNameOf(' 鸡胸 1块 ')).toBe('鸡胸肉')
  })
})

describe('expiry', () => {
  // Shared by the tests below, which works because the steps return copies.
  const beef = renameFood(open(), '牛肉')

  test('follows storage and purchase until the user sets it', () => {
    const frozen = choosePurchaseDate(chooseStorage(beef, 'frozen'), '2026-07-01')
    // Frozen beef gets 90 days, counted from the new purchase date of 1 July.
    expect(frozen.expiresOn).toBe('2026-09-29')
    const own = choosePurchaseDate(chooseStorage(chooseExpiry(frozen, '2026-08-08'), 'ambient'), '2026-07-05')
    expect(own).toMatchObject({ expiresOn: '2026-08-08', isExpiryEstimated: false })
    // The estimate catches up with the storage and purchase date that changed meanwhile: one day
    // after 5 July.
    expect(estimateExpiry(own)).toMatchObject({ expiresOn: '2026-07-06', isExpiryEstimated: true })
  })

  test('is stored only while it is switched on', () => {
    const on: PantryItemForm = chooseExpiry(switchExpiry(beef), '2026-08-08')
    expect(detailsOfForm(on)).toMatchObject({ expiresOn: '2026-08-08', expiryEstimated: false })
    const off = switchExpiry(on)
    // Switching off drops the user's date of 8 August and estimates again from the purchase on 10
    // July.
    expect(off).toMatchObject({ expiresOn: '2026-07-13', isExpiryEstimated: true })
    expect(detailsOfForm(off).expiresOn).toBeNull()
    expect(detailsOfForm(off)).not.toHaveProperty('expiryEstimated')
  })

  test('must be possible, like the purchase date', () => {
    expect(findProblem(choosePurchaseDate(beef, '1899-12-31'), [])).toBe('invalidDate')
    // The expiry is still switched off here: findProblem checks the held date regardless of
    // hasExpiry.
    expect(findProblem(chooseExpiry(beef, '0099-01-01'), [])).toBe('invalidDate')
  })

  // European clocks go forward on 29 March 2026, so local midnights would lie 47 hours apart.
  // Date.parse reads these strings as UTC, which gives whole days.
  test.each([
    ['2026-03-30', '2026-03-28', 2],
    ['2026-03-28', '2026-03-30', -2],
    ['2026-03-28', '2026-03-28', 0],
  ])('%s seen from %s is %i days off', (date, today, days) => expect(daysUntil(date, today)).toBe(days))
})
