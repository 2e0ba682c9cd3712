import { beforeEach, expect, test, vi } from 'vitest'
import { phone, takeNewPhone } from '../../platform/testPhone.node'
import { fetchCuratedRecipeCatalog } from './curatedCatalog'
import { fetchCuratedRecipePage } from './curatedPages'
import type { CuratedRecipePack } from './records'

vi.hoisted(() => {
  process.env.EXPO_PUBLIC_CURATED_CATALOG_URL = 'https://recipes.example/2.1.9/catalog.json'
})

const PACK = {
  id: 'home-cooking',
  title: '家常菜小册',
  recipeCount: 100,
  pageCount: 10,
  pagePathTemplate: 'page-home-cooking-{page}.json',
  coverImage: '/home-cooking/cover.jpg',
}
const RECIPE = {
  id: 'home-cooking-001-66291',
  name: '麻婆豆腐',
  category: '素菜',
  tags: ['豆腐'],
  ingredients: ['北豆腐 400g', 7],
  steps: ['切块', { description: '烧开', image: ' ' }, {}],
  image: 'images/1.jpg',
  servings: '2',
}
let asked: string[] = []
let answers: Record<string, unknown> = {}

beforeEach(() => {
  takeNewPhone()
  asked = []
  answers = { 'catalog.json': { pageSize: '10', packs: [{}, PACK] } }
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    const file = String(address).split('/2.1.9/')[1] ?? ''
    asked.push(file)
    const answer = answers[file]
    if (answer instanceof Error) throw answer
    if (answer === undefined) return new Response('', { status: 404 })
    return new Response(typeof answer === 'string' ? answer : JSON.stringify(answer))
  })
})

const firstPage = async (page = 1) => {
  const { packs } = await fetchCuratedRecipeCatalog()
  return fetchCuratedRecipePage(packs[0] as CuratedRecipePack, page)
}

test('the catalog is loaded once, by all who ask, and then read from the phone', async () => {
  const [first, second] = await Promise.all([fetchCuratedRecipeCatalog(), fetchCuratedRecipeCatalog()])
  expect(second).toBe(first)
  expect(first.packs[0]).toMatchObject({
    title: '家常菜',
    coverImage: 'https://recipes.example/2.1.9/home-cooking/cover.jpg',
  })
  // Its catalog names none: the app knows them.
  expect(first.packs[0]?.groups?.map(({ title }) => title)).toEqual([
    '蔬菜豆制品',
    '主食',
    '水产',
    '肉禽',
    '蛋类',
  ])
  expect(await fetchCuratedRecipeCatalog()).toEqual(first)
  expect(asked).toEqual(['catalog.json'])
})

test.each([
  ['no answer', new Error('offline')],
  ['an error', undefined],
  ['rubbish', '<p>'],
  ['nothing usable', { pageSize: 10, packs: [{ ...PACK, pagePathTemplate: 'page.json' }] }],
])('after %s the app’s own packs are there, and the next time the rest', async (_, answer) => {
  const catalog = answers['catalog.json']
  answers['catalog.json'] = answer
  const { packs } = await fetchCuratedRecipeCatalog()
  expect(packs.every(({ pagePathTemplate }) => pagePathTemplate.startsWith('bundled-'))).toBe(true)
  answers['catalog.json'] = catalog
  expect((await fetchCuratedRecipeCatalog()).packs).toHaveLength(packs.length + 1)
})

test('the catalog’s edition of a pack takes the place of the app’s own, today and from the phone', async () => {
  const drinks = { ...PACK, id: 'drinks', pagePathTemplate: 'page-drinks-{page}.json?rev=2' }
  answers['catalog.json'] = { pageSize: 10, packs: [drinks, PACK] }
  answers['page-drinks-001.json?rev=2'] = { packId: 'drinks', page: 1, recipes: [RECIPE] }
  for (const _ of ['loaded', 'stored']) {
    const { packs } = await fetchCuratedRecipeCatalog()
    expect(packs.map(({ id }) => id)).toEqual([
      'drinks',
      'home-cooking',
      'seasonal',
      'festival',
      'dessert-baking',
      'quick-breakfast',
      'dipping-sauces',
    ])
    expect((await firstPage()).recipes).toHaveLength(1)
  }
})

test('a page is cleaned, kept, and found again without a network', async () => {
  const page = { packId: PACK.id, page: '1', recipes: [RECIPE, { ...RECIPE, id: '2', steps: [] }] }
  answers['page-home-cooking-001.json'] = page
  const loaded = await firstPage()
  expect(loaded).toMatchObject({ page: 1, pageSize: 10, total: 100, totalPages: 10 })
  expect(loaded.recipes).toHaveLength(1)
  expect(loaded.recipes[0]).toMatchObject({
    ingredients: ['北豆腐 400g'],
    steps: [{ description: '切块' }, { description: '烧开' }],
    image: 'https://recipes.example/2.1.9/images/1.jpg',
    servings: 2,
    group: 'legacy:蔬菜豆制品',
  })
  answers = {}
  expect(await firstPage()).toEqual(loaded)
})

test('a baby’s recipe keeps its age on the second view', async () => {
  const baby = { ...RECIPE, tags: ['宝宝辅食', '6-8个月', '铁'] }
  answers['page-home-cooking-001.json'] = { packId: PACK.id, page: 1, recipes: [baby] }
  await firstPage()
  expect((await firstPage()).recipes[0]?.tags).toEqual(['6~8个月', '铁'])
})

test('a page that doesn’t fit is refused, and asked for anew', async () => {
  const file = 'page-home-cooking-002.json'
  const recipes = Array.from({ length: 11 }, (_, index) => ({ ...RECIPE, id: `${index}` }))
  await expect(firstPage(2)).rejects.toThrow('Curated recipe request failed: 404')
  for (const wrong of [{ recipes }, { packId: 'drinks' }, { page: 3 }]) {
    answers[file] = { packId: PACK.id, page: 2, recipes: [RECIPE], ...wrong }
    await expect(firstPage(2)).rejects.toThrow('Curated recipe page does not match catalog')
  }
  answers[file] = []
  await expect(firstPage(2)).rejects.toThrow('Invalid curated recipe page')
  await expect(firstPage(11)).rejects.toThrow('Invalid curated recipe page: 11')
  answers[file] = { packId: PACK.id, page: 2, recipes: [RECIPE] }
  expect((await firstPage(2)).recipes).toHaveLength(1)

  // What is stored is damaged: it counts for nothing.
  for (const key of phone.values.keys()) if (key.includes(':page:')) phone.values.set(key, '{')
  expect((await firstPage(2)).recipes).toHaveLength(1)
})
