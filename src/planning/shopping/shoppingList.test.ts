import { expect, test } from 'vitest'
import type { Plan, Recipe, ShoppingItem } from '../../domain/records'
import { translators } from '../../frame/texts'
import { listReadyRecipes } from './readyRecipes'
import {
  createShoppingRow,
  groupShoppingRows,
  plansInScope,
  rowsInScope,
  toPantryItem,
  writePendingList,
} from './shoppingList'
import {
  filterRows,
  findRowSources,
  formatRecipeSource,
  listDateOptions,
  listRecipeOptions,
  listSourceNames,
  searchRecipeOptions,
} from './shoppingSources'

const WEEK = 'week:2025-03-03'

let nextId = 1
function row(text: string, row: Partial<ShoppingItem> = {}): ShoppingItem {
  const [canonicalName = ''] = text.split(' ')
  const defaults = { category: '蔬菜', done: false, sortOrder: 0, sourcePlanId: WEEK, createdAt: '' }
  return { id: nextId++, text, canonicalName, ...defaults, ...row }
}

const recipe = (id: number, name: string, ...ingredients: string[]) =>
  ({ id, name, ingredients: ingredients.map(item => ({ name: item, amount: '' })) }) as Recipe
const eggs = recipe(1, '番茄炒蛋', '番茄', '鸡蛋', '清水')
const stew = recipe(2, 'Beef Stew', '牛肉', '马铃薯')
const library = [eggs, stew]

function plan(date: string, weekday: string, meals: Record<string, Recipe[]>): Plan {
  const mealPlans = Object.entries(meals).map(([id, dishes]) => [
    id,
    { id, recipes: dishes.map(dish => ({ id: dish.id, name: dish.name, category: '' })) },
  ])
  return { id: date, date, weekday, mealPlans: Object.fromEntries(mealPlans) }
}
const monday = plan('2025-03-03', '周一', { lunch: [eggs] })
const friday = plan('2025-03-07', '周五', { lunch: [stew], dinner: [eggs] })
const scope = { weekKey: WEEK, currentWeekPlanIds: [monday.id, friday.id] }

test('a week shows the rows made for it or for one of its days', () => {
  const rows = [
    row('番茄'),
    row('盐', { sourcePlanId: friday.id }),
    row('油', { sourcePlanId: '2025-03-10' }),
    row('茶', { sourcePlanId: undefined }),
  ]
  expect(rowsInScope(rows, scope).map(({ text }) => text)).toEqual(['番茄', '盐'])
  const everything = { currentWeekPlanIds: [] }
  expect(rowsInScope(rows, everything)).toHaveLength(4)
  expect(plansInScope([monday, friday], everything)).toHaveLength(2)
  expect(plansInScope([monday, friday], { ...scope, currentWeekPlanIds: [friday.id] })).toEqual([friday])
})

test('a row typed by hand belongs to the whole week and comes last', () => {
  const typed = createShoppingRow(
    ' 马铃薯 2个 ',
    [row('番茄', { sortOrder: 7 }), row('盐', { sortOrder: 3 })],
    WEEK,
  )
  expect(typed).toEqual({
    text: '马铃薯 2个',
    canonicalName: '土豆',
    category: '蔬菜',
    done: false,
    sortOrder: 8,
    sourcePlanId: WEEK,
  })
  expect(createShoppingRow('牛奶 1L', [], undefined)).toMatchObject({ category: '蛋奶', sortOrder: 0 })
})

test('a bought row takes its amount home', () => {
  const home = { canonicalName: '鸡蛋', category: '蛋奶', sourcePlanId: WEEK }
  const day = { category: '', sourcePlanId: friday.id }
  expect(toPantryItem(row('鸡蛋 6个', day), WEEK)).toEqual({ ...home, quantity: '6个' })
  expect(toPantryItem(row('鸡蛋 300克、2个', day), WEEK)).toEqual({ ...home, quantity: '300克、2个' })
  expect(toPantryItem(row('鸡蛋', day), WEEK)).toEqual({ ...home, quantity: undefined })
  expect(toPantryItem(row(' '), WEEK)).toBeUndefined()
  expect(toPantryItem(row('香醋 1瓶'), WEEK)?.canonicalName).toBe('醋')
  expect(toPantryItem(row('Eggs 6'), WEEK, [{ canonicalName: '鸡蛋' }])?.canonicalName).toBe('鸡蛋')
})

test('the copied list names each category once', () => {
  const rows = [
    row('牛肉 500g', { category: '肉类' }),
    row('番茄 2个'),
    row('纸巾', { category: '' }),
    row('葱'),
  ]
  expect(writePendingList(groupShoppingRows(rows), translators.en)).toBe(
    'To-buy list\n\n【Vegetables】\n□ 番茄 2个\n□ 葱\n\n【Meat】\n□ 牛肉 500g\n\n【Other】\n□ 纸巾',
  )
})

test('rows know the recipes and days that need them, and can be narrowed to one of these', () => {
  const tomatoes = row('西红柿 2个')
  const potatoes = row('土豆 1个', { sourcePlanId: friday.id })
  const mondaysPotatoes = row('土豆 1个', { sourcePlanId: monday.id })
  const napkins = row('纸巾')
  const rows = [tomatoes, potatoes, mondaysPotatoes, napkins]
  const plans = [monday, friday]
  const sources = findRowSources(rows, plans, library, WEEK)
  const namesOf = ({ id }: ShoppingItem) => listSourceNames(sources.get(id))
  expect(rows.map(namesOf)).toEqual([['番茄炒蛋'], ['Beef Stew'], [], []])

  expect(listDateOptions(rows, plans, WEEK).map(({ label }) => label)).toEqual(['周一', '周五'])
  expect(listDateOptions([potatoes], plans, WEEK).map(({ value }) => value)).toEqual([friday.date])
  const recipes = listRecipeOptions(sources)
  expect(recipes).toEqual([
    { value: '1', label: '番茄炒蛋' },
    { value: '2', label: 'Beef Stew' },
  ])
  expect(searchRecipeOptions(recipes, ' STEW ')).toHaveLength(1)

  const show = (date: string, recipe: string) => filterRows(rows, { date, recipe }, sources)
  expect(show('all', 'all')).toEqual(rows)
  expect(show(friday.date, 'all')).toEqual([tomatoes, potatoes])
  expect(show(monday.date, '2')).toEqual([])
})

test.each([
  [[], ''],
  [['汤'], '汤'],
  [['汤', '面', '饭'], '汤 +2'],
])('recipes %j are shortened to "%s"', (names, text) => expect(formatRecipeSource(names)).toBe(text))

test('a recipe can be cooked when all of it was bought or is at home', () => {
  const plans = [monday, friday, plan('2025-03-08', '周六', { lunch: [recipe(3, '白水')] })]
  const mealSettings = [
    { id: 'lunch', name: '午餐', enabled: true },
    { id: 'dinner', name: '夜宵', enabled: true },
  ]
  const ready = (bought: string[], atHome: string[]) =>
    listReadyRecipes(
      plans,
      {
        recipes: [...library, recipe(3, '白水')],
        purchasedRows: bought.map(canonicalName => ({ canonicalName })),
        pantryItems: atHome.map(canonicalName => ({ canonicalName })),
        mealSettings,
      },
      translators.en,
    ).map(({ name, weekday, mealName }) => [name, weekday, mealName])

  expect(ready(['西红柿'], [])).toEqual([])
  expect(ready(['西红柿'], ['鸡蛋'])).toEqual([
    ['番茄炒蛋', 'Mon', 'Lunch'],
    ['番茄炒蛋', 'Fri', '夜宵'],
  ])
})
