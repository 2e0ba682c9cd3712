import { expect, test } from 'vitest'
import { storedName } from '../../domain/foods'
import type { MealPlans, NewShoppingItem, ShoppingItem } from '../../domain/records'
import { translators } from '../../frame/texts'
import type { PlanWeek } from '../planWeeks'
import { mergePlanIngredients } from './planIngredients'
import { describeAdditions, listDayShopping, listWeekShopping } from './planShopping'

const recipe = (id: number, name: string, ...ingredients: [name: string, amount: string][]) => ({
  id,
  name,
  ingredients: ingredients.map(([ingredient, amount]) => ({ name: ingredient, amount })),
})
const library = [
  recipe(1, '番茄炒蛋', ['番茄', '2个'], ['鸡蛋', '3个'], ['盐', '少许']),
  recipe(2, '蒸蛋', ['鸡蛋', '2个'], ['温开水', '200ml'], [' ', '1个']),
]
const meals = (...ids: number[]): MealPlans => ({
  breakfast: { id: 'breakfast', recipes: [] },
  supper: { id: 'supper', recipes: ids.map(id => ({ id, name: `第${id}道`, category: '' })) },
})
const row = (
  canonicalName: string,
  sourcePlanId: string | undefined,
  done: boolean,
  sortOrder = 5,
  text = canonicalName,
) => ({
  ...{ id: 0, text, category: '其他', createdAt: '' },
  ...{ canonicalName, sourcePlanId, done, sortOrder },
})
const week: PlanWeek = {
  dates: [],
  plans: ['day', 'other'].map(id => ({ id, date: '', weekday: '', mealPlans: {} })),
  key: 'week:1',
}
const brief = (rows: NewShoppingItem[]) => rows.map(({ text, sortOrder }) => `${sortOrder} ${text}`)

test('planned recipes give one list, with every recipe that needs an ingredient', () => {
  const merged = mergePlanIngredients([meals(1, 99), meals(2, 2)], library)
  expect(merged.蛋奶).toEqual([
    {
      name: '鸡蛋',
      text: '鸡蛋 7个',
      recipes: [
        { id: 1, name: '番茄炒蛋' },
        { id: 2, name: '蒸蛋' },
      ],
    },
  ])
  expect(Object.values(merged).flat()).toHaveLength(3)
})

test('what adding up puts into a line is Traditional for those who read that', () => {
  const dish = recipe(3, '蛋', ['雞蛋', '2'], ['鹽', ''], ['米', '1kg'])
  const merged = mergePlanIngredients([meals(3)], [dish], 'zh-Hant')
  const lines = Object.values(merged).flatMap(entries => entries.map(({ text }) => text))
  expect(lines).toEqual(['雞蛋 2個', '鹽 適量', '米 1公斤'])
})

test.each<['append' | 'replace', string, ShoppingItem[], string[]]>([
  [
    'append',
    'after everything on the list',
    [row('牛奶', undefined, true)],
    ['6 番茄 2个', '7 鸡蛋 3个', '8 盐 适量'],
  ],
  [
    'append',
    'not what waits on the list already',
    [row('盐', 'other', false), row('鸡蛋', 'week:1', false)],
    ['6 番茄 2个'],
  ],
  [
    'append',
    "what waits where the week's list shows nothing",
    [row('盐', 'deleted day', false), row('鸡蛋', 'week:2', false), row('番茄', undefined, false)],
    ['6 番茄 2个', '7 鸡蛋 3个', '8 盐 适量'],
  ],
  ['append', 'not what was bought for this day', [row('盐', 'day', true)], ['6 番茄 2个', '7 鸡蛋 3个']],
  [
    'append',
    'again what was bought for another',
    [row('盐', 'other', true)],
    ['6 番茄 2个', '7 鸡蛋 3个', '8 盐 适量'],
  ],
  [
    'replace',
    'all but what was bought for this day',
    [row('盐', 'day', true), row('鸡蛋', 'day', false)],
    ['0 番茄 2个', '1 鸡蛋 3个'],
  ],
  [
    'append',
    'beside the same for another day',
    [row('番茄', 'day', false, 5, '番茄 2个'), row('鸡蛋', 'other', false, 6, '鸡蛋 2个')],
    ['8 鸡蛋 3个', '9 盐 适量'],
  ],
  [
    'append',
    'as far as the whole week lacks it',
    [row('鸡蛋', 'week:1', false, 5, '鸡蛋 4个')],
    ['6 番茄 2个', '8 盐 适量', '5 鸡蛋 5个'],
  ],
  [
    'replace',
    'not what waits there for the whole week',
    [row('番茄', 'week:1', false, 5, '番茄 2个'), row('鸡蛋', 'day', false)],
    ['1 鸡蛋 3个', '2 盐 适量'],
  ],
])('a day can %s its ingredients: %s', (mode, _, shoppingItems, expected) => {
  const ingredients = mergePlanIngredients([meals(1)], library)
  const weekIngredients = mergePlanIngredients([meals(1), meals(2)], library)
  const shopping = { ingredients, weekIngredients, shoppingItems, pantryItems: [], language: 'zh' as const }
  const { additions, enlarged } = listDayShopping(mode, 'day', week, shopping)
  expect(brief([...additions, ...enlarged])).toEqual(expected)
})

test.each([
  ['waits for more', '小葱 8根', false, '小葱 13根', [], ['小葱 13根']],
  ['was bought', '小葱 8根', true, '小葱 13根', ['小葱 5根'], []],
  ['waits with notes', '鲤鱼 900g（1条）', false, '鲤鱼 2.7千克（3条）', [], ['鲤鱼 2.7千克（3条）']],
  ['was bought with notes', '鲤鱼 900g（1条）', true, '鲤鱼 2.7千克（3条）', ['鲤鱼 1.8千克（2条）'], []],
  ['waits by the spoon', '白砂糖 2汤匙', false, '白砂糖 130克', [], ['白砂糖 130克']],
  ['waits as somebody typed it', '鸡蛋3个', false, '鸡蛋 5个', [], ['鸡蛋 5个']],
  ['waits in words about it', '鸡蛋 3个（挑大的）', false, '鸡蛋 5个', [], ['鸡蛋 5个（挑大的）']],
  ['waits in British words', 'butter 75g (2½oz)', false, 'butter 150 g', [], ['butter 150 g']],
  ['waits in English words about it', 'eggs 3 (large)', false, 'eggs 5', [], ['eggs 5 (large)']],
  ['waits in words of its own', '鸡蛋 挑大的', false, '鸡蛋 5个', [], []],
  ['waits without an amount', '盐 适量', false, '盐 20克', [], []],
])('a week synced again when the food %s', (_, listed, done, text, added, enlarged) => {
  const [name = ''] = text.split(' ')
  const shopping = listWeekShopping(week, {
    ingredients: { 其他: [{ name, text, recipes: [] }] },
    shoppingItems: [row(storedName(name), 'week:1', done, 0, listed)],
    pantryItems: [],
    language: 'zh',
  })
  const texts = [shopping.additions, shopping.enlarged].map(rows => rows.map(each => each.text))
  expect(texts).toEqual([added, enlarged])
})

test('a week adds what neither the pantry nor the lists of its days have', () => {
  const ingredients = mergePlanIngredients([meals(1), meals(2)], library)
  const sync = (shoppingItems: ShoppingItem[]) =>
    listWeekShopping(week, {
      ingredients,
      shoppingItems,
      pantryItems: [{ canonicalName: '西红柿' }],
      language: 'zh',
    })

  const first = sync([row('盐', 'another week', false, 9)])
  expect(brief(first.additions)).toEqual(['11 鸡蛋 5个', '12 盐 适量'])
  expect(first).toMatchObject({ preservedCount: 0, excluded: ['西红柿'], isListed: false })
  expect(describeAdditions(first, translators.en)).toBe(
    'Shopping list synced. Added 2 items.\n\nExcluded by pantry items: Tomatoes',
  )

  const second = sync([row('盐', 'day', true), row('鸡蛋', 'week:1', false)])
  expect(second).toMatchObject({ additions: [], preservedCount: 2, purchasedMatchCount: 1, isListed: true })

  // Another dish was planned since then.
  const third = sync([row('鸡蛋', 'week:1', false, 5, '鸡蛋 3个')])
  expect(describeAdditions(third, translators.en)).toBe(
    'Shopping list synced. Added 1 item.\n\nLarger amounts: Eggs\n\nExcluded by pantry items: Tomatoes',
  )
})
