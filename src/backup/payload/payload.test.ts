import { describe, expect, test } from 'vitest'
import type { CookRecord, Recipe } from '../../domain/records'
import { TOMATO_SOUP, testRecipe } from '../../domain/testRecipes'
import {
  buildQuorvelPayloadInternal,
  buildQuorvelPayloadWithLocalMedia,
  limitMediaResolver,
} from './buildPayload'
import type { LocalDataSnapshot } from './localDataSnapshot'
import { parseQuorvelFileContents } from './readPayload'

const recipe = (id: number, fields: Partial<Recipe> = {}): Recipe => ({
  ...testRecipe(`菜${id}`),
  id,
  ...fields,
})

const record = (fields: Partial<CookRecord>): CookRecord => ({
  id: 1,
  uniqueKey: 'key',
  date: '2026-07-10',
  mealType: 'dinner',
  recipeName: '番茄汤',
  createdAt: '2026-07-10T10:00:00.000Z',
  updatedAt: '2026-07-10T10:00:00.000Z',
  ...fields,
})

const library = (changes: Partial<LocalDataSnapshot> = {}): LocalDataSnapshot => ({
  recipes: [],
  plans: [],
  shoppingItems: [],
  cookRecords: [],
  pantryItems: [],
  appSettings: {
    mealSettings: [{ id: 'dinner', name: '晚餐', enabled: true }],
    categories: ['汤类'],
    tags: ['素食'],
    language: 'system',
    theme: 'dark',
    themeStyle: 'classic',
    kitchenProfile: { name: '小厨房', avatarUri: 'file:///avatar.jpg' },
    curatedRecipeVisibility: { showEntry: true, hideAddedRecipes: false, hiddenPackIds: ['soups'] },
    curatedRecipeSortMode: 'random',
  },
  ...changes,
})

describe('building', () => {
  test('a library comes back from its text whole, with places in the list in place of ids', async () => {
    const { id, ...soup } = recipe(70, TOMATO_SOUP)
    const { uniqueKey, id: _, recipeId, ...dinner } = record({ recipeId: id, note: '好吃' })
    const row = { category: '蔬菜', done: false, sortOrder: 0, createdAt: '2026-07-10T10:00:00.000Z' }
    const payload = await buildQuorvelPayloadWithLocalMedia(
      library({
        recipes: [recipe(71), { id, ...soup }],
        plans: [
          {
            id: '2026-07-10',
            date: '2026-07-10',
            weekday: '周五',
            mealPlans: {
              lunch: { id: 'lunch', recipes: [{ id: 404, name: '没了', category: '' }] },
              dinner: { id: 'dinner', recipes: [{ id, name: '番茄汤', category: '汤类' }] },
            },
          },
        ],
        cookRecords: [record({ recipeId: id, note: '好吃' })],
        shoppingItems: [' ', '葱'].map((text, id) => ({ ...row, id, text, canonicalName: '' })),
      }),
    )
    const read = parseQuorvelFileContents(JSON.stringify(payload))
    expect(read).toEqual({ ok: true, payload })
    expect(payload.recipes[1]).toEqual(soup)
    // Without a canonical name no reader would take the file.
    expect(payload.shoppingItems).toEqual([{ ...row, text: '葱', canonicalName: '葱' }])
    expect(payload.cookRecords).toEqual([{ ...dinner, recipeIndex: 1 }])
    expect(payload.plans?.[0]?.mealPlans).toEqual({
      lunch: { id: 'lunch', recipes: [] },
      dinner: { id: 'dinner', recipes: [{ recipeIndex: 1, name: '番茄汤', category: '汤类' }] },
    })
    expect(payload.appSettings).toEqual(library().appSettings)
  })

  test('pictures that resolve to nothing are left out, with what hangs on them', async () => {
    const resolve = async (value: string) => (value.startsWith('gone') ? '' : `kept ${value}`)
    const photos = {
      images: ['gone', 'b'],
      image: 'c',
      imageStyles: { gone: 'card', b: 'plate' },
      imageSources: { b: 'gone source', c: 'source' },
    }
    const payload = await buildQuorvelPayloadInternal(
      library({
        recipes: [recipe(1, { image: 'gone', thumbnailImage: 'small' }), recipe(2, { image: 'cover' })],
        cookRecords: [record(photos)],
      }),
      resolve,
      4,
      async ({ name }, cover) => `thumbnail of ${name}, ${cover}`,
    )
    expect(payload.recipes).toMatchObject([
      { image: undefined, thumbnailImage: 'kept small' },
      { image: 'kept cover', thumbnailImage: 'thumbnail of 菜2, kept cover' },
    ])
    expect(payload.cookRecords).toMatchObject([
      {
        image: 'kept b',
        images: ['kept b', 'kept c'],
        imageStyles: { 'kept b': 'plate' },
        imageSources: { 'kept c': 'kept source' },
      },
    ])
  })

  test('each picture is asked for once, and a few at a time', async () => {
    let running = 0
    let most = 0
    const asked: string[] = []
    const resolve = limitMediaResolver(async value => {
      asked.push(value)
      most = Math.max(most, ++running)
      await new Promise(done => setTimeout(done, 1))
      running--
      if (value === 'b') throw new Error('unreadable')
      return value
    }, 2)
    const results = await Promise.allSettled(['a', 'b', 'c', 'a', 'b', 'd'].map(resolve))
    expect(results.map(({ status }) => status[0]).join('')).toBe('frffrf')
    expect({ most, asked: asked.join('') }).toEqual({ most: 2, asked: 'abcd' })
  })
})

describe('reading', () => {
  const item = { text: '鸡蛋 2个', category: '蛋奶' }
  const egg = { canonicalName: '鸡蛋', category: '蛋奶', createdAt: '', updatedAt: '' }
  const settings = {
    mealSettings: [],
    categories: [],
    tags: [],
    language: 'xx',
    theme: 'dark',
    themeStyle: 5,
  }

  test.each<[string, object, string]>([
    ['a list', [], 'INVALID_FORMAT'],
    ['another format', { format: 'other' }, 'INVALID_FORMAT'],
    ['a version as text', { version: '4' }, 'UNSUPPORTED_VERSION'],
    ['a later version', { version: 5 }, 'UNSUPPORTED_VERSION'],
    ['a recipe without ingredients', { recipes: [{ name: '汤' }] }, 'INVALID_FORMAT'],
    ['an earlier one without ingredients', { version: 3, recipes: [{ name: '汤' }] }, 'read'],
    ['null in place of plans', { plans: null }, 'INVALID_FORMAT'],
    ['a blank canonical name', { shoppingItems: [{ ...item, canonicalName: ' ' }] }, 'INVALID_FORMAT'],
    ['a day that is none', { pantryItems: [{ ...egg, expiresOn: '2027-02-29' }] }, 'INVALID_FORMAT'],
    ['a long quantity', { pantryItems: [{ ...egg, quantity: '1'.repeat(61) }] }, 'INVALID_FORMAT'],
    ['an unknown theme style', { appSettings: settings }, 'read'],
    ['an unknown order', { appSettings: { ...settings, curatedRecipeSortMode: 'new' } }, 'INVALID_FORMAT'],
  ])('%s', (_, changes, outcome) => {
    const text = JSON.stringify(
      Array.isArray(changes) ? changes : { format: 'quorvel', version: 4, recipes: [], ...changes },
    )
    const result = parseQuorvelFileContents(text)
    expect(result.ok ? 'read' : result.code).toBe(outcome)
  })

  test('lines and names of earlier versions become what the app uses today', () => {
    const text = JSON.stringify({
      format: 'quorvel',
      version: 2,
      recipes: [{ name: '炒蛋', ingredients: ['西红柿 2个', '盐'] }],
      shoppingItems: [{ ...item, text: '番茄 2个', canonicalName: '旧名' }],
    })
    expect(parseQuorvelFileContents(text)).toMatchObject({
      payload: {
        exportedAt: expect.stringMatching(/^\d{4}-.*Z$/),
        recipes: [
          {
            ingredients: [
              { name: '西红柿', amount: '2个' },
              { name: '盐', amount: '' },
            ],
          },
        ],
        shoppingItems: [{ canonicalName: '西红柿' }],
      },
    })
    expect(parseQuorvelFileContents('{')).toEqual({ ok: false, code: 'INVALID_JSON' })
  })
})
