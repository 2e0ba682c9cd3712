import { readFileSync } from 'node:fs'
import { describe, expect, it } from 'vitest'
import { normalizeRecipe } from '../src/curated/catalog/curatedRecipes'
import { normalizeCatalog } from '../src/curated/catalog/normalizeCatalog'
import { legacyBooklet } from '../src/curated/packs/legacyBooklets'
import { parseIngredientTextLine } from '../src/domain/ingredientLines'
import { translators } from '../src/frame/texts'
import { bookletText } from '../src/frame/texts/bookletText'
import { recipeLabel } from '../src/frame/texts/recipeLabel'
import { appData } from './appData'
import { catalogFiles } from './catalog'
import { type BookletRecipe, readBookletRecipes, readBooklets } from './recipes'
import { repeatsAmong } from './rules/repeats'
import { faultsOf } from './rules/rules'

const booklets = readBooklets()
const recipes = booklets.flatMap(({ id }) => readBookletRecipes(id))

describe('the curated recipes', () => {
  it('keep to the form and repeat no other', () => {
    const faults = recipes.flatMap(recipe => faultsOf(recipe).map(fault => `${recipe.id}: ${fault}`))
    expect(faults).toEqual([])
    expect([...repeatsAmong(recipes)].map(([{ id }, fault]) => `${id}: ${fault}`)).toEqual([])
  })

  it('have lines that the app takes apart as they are meant', () => {
    for (const line of recipes.flatMap(({ ingredients }) => ingredients)) {
      const { name, amount } = parseIngredientTextLine(line)
      expect(`${name} ${amount}`).toBe(line)
      expect(amount).toMatch(/\d/)
    }
  })

  it('are introduced in every language', () => {
    const words = booklets.flatMap(({ id, title, subtitle, description, groups = {} }) => {
      const later = legacyBooklet(id)?.groups.map(({ title }) => title) ?? []
      return [title, subtitle, description, ...Object.values(groups), ...later]
    })
    expect(words.filter(text => bookletText(translators.en, text) === text)).toEqual([])
  })

  it.each(booklets.filter(({ builtIn }) => builtIn))(
    'lie in the app as they were last written: $id',
    booklet => {
      const read = (path: string) =>
        JSON.parse(readFileSync(new URL(`../src/curated/packs/${path}`, import.meta.url), 'utf8'))
      const pack = read('packs.json').find(({ id }: { id: string }) => id === booklet.id)
      expect(
        { ...pack, recipes: read(`data/${booklet.id}.json`) },
        'out of date: run npx tsx booklets/write.ts',
      ).toEqual(appData(booklet, readBookletRecipes(booklet.id)))
    },
  )
})

describe('the check of a recipe', () => {
  const eggs: BookletRecipe = {
    id: 'seasonal-spring-001',
    pack: 'seasonal',
    group: 'spring',
    name: '香椿炒鸡蛋',
    category: '素菜',
    tags: ['香椿'],
    difficulty: '简单',
    minutes: 12,
    servings: 2,
    tools: ['炒锅'],
    about: '炒出来香气还在。',
    ingredients: ['香椿芽 100g', '鸡蛋 4个'],
    steps: ['香椿芽焯水，切碎。', '和蛋液一起炒熟。'],
  }
  const purée: BookletRecipe = {
    ...eggs,
    id: 'baby-food-202-3502561137487017557',
    pack: 'baby-food',
    group: '4–6个月',
    category: '辅食',
    tags: ['维生素'],
    steps: ['蒸熟。', '打成泥。'],
  }

  it.each<[string, BookletRecipe, Partial<BookletRecipe>, RegExp | undefined]>([
    ['a good recipe', eggs, {}, undefined],
    ['an amount that nobody can weigh', eggs, { ingredients: ['盐 适量'] }, /an amount/],
    ['a piece of unknown weight', eggs, { ingredients: ['鸡腿 2个'] }, /add the weight/],
    ['a piece of known weight', eggs, { ingredients: ['鸡腿 2个（约400g，去骨后300g）'] }, undefined],
    ['a promised cure', eggs, { about: '补血又暖身。' }, /cure/],
    ['a text that YAML took for a number', eggs, { name: 2024 as unknown as string }, /quote/],
    ['honey without a word to parents', eggs, { ingredients: ['蜂蜜 5g'] }, /一岁以下/],
    ['honey before the first birthday', purée, { ingredients: ['蜂蜜 5g'] }, /honey/],
    ['soy sauce before the first birthday', purée, { ingredients: ['生抽 1ml'] }, /seasoning/],
    [
      'soy sauce after it',
      purée,
      { id: 'baby-food-224-3502564411813075077', group: '12–24个月', ingredients: ['生抽 1ml'] },
      undefined,
    ],
    ['whole nuts', purée, { ingredients: ['腰果 10g'] }, /choke/],
    ['whole peas', purée, { ingredients: ['豌豆 30g'], steps: ['蒸熟。', '放凉。'] }, /mashed/],
    ['raw fish', purée, { ingredients: ['三文鱼 30g'], steps: ['打成泥。', '盛出。'] }, /cooked through/],
  ])('%s', (_, recipe, change, fault) => {
    const faults = faultsOf({ ...recipe, ...change }).join('\n')
    fault ? expect(faults).toMatch(fault) : expect(faults).toBe('')
  })

  it('knows a dish under another name', () => {
    const twin = { ...eggs, id: 'seasonal-spring-002', name: '蛋炒香椿', about: '另一道。' }
    expect([...repeatsAmong([eggs, twin])]).toHaveLength(2)
  })
})

// Libraries know these ids, pictures are named by them, and a group is found on the pages that its booklet names.
describe('a whole booklet of the app', () => {
  const numbers = (count: number) =>
    Array.from({ length: count }, (_, index) => String(index + 1).padStart(3, '0'))
  const seasons = ['spring', 'summer', 'autumn', 'winter']

  it.each([
    [
      'seasonal',
      seasons.flatMap(season => numbers(30).map(number => `${season}-${number}`)),
      'spring 30 1,2,3; summer 30 4,5,6; autumn 30 7,8,9; winter 30 10,11,12',
    ],
    [
      'dessert-baking',
      numbers(50),
      'cake 10 1; cookie 8 2; bread 7 2,3; tart 7 3,4; chinese 10 4,5; no-bake 8 5',
    ],
    ['drinks', numbers(50), 'tea 10 1; milk 8 2,3; coffee 8 2; fruit 16 4,5; grain 8 3,4'],
    ['festival', numbers(50), 'cold 8 1; hot 20 2,3,4; vegetable 9 1,2; soup 5 4,5; staple 8 5'],
    [
      'quick-breakfast',
      numbers(50),
      'griddle 10 1; sandwich 10 2; noodles 10 3; rice 10 4; steam-other 10 5',
    ],
    [
      'dipping-sauces',
      numbers(30).map(number =>
        ['001', '002', '004', '012', '014'].includes(number) ? number : `v2-${number}`,
      ),
      'hotpot 5 1; grill 3 1; dumpling 4 1,2; poultry 4 1,2; seafood 4 2; vegetable 8 3; snack 2 3',
    ],
  ])('has each recipe in its place: %s', (id, ids, places) => {
    const booklet = booklets.find(booklet => booklet.id === id)
    if (!booklet) throw new Error(`No booklet ${id}`)
    const { groups, recipes } = appData(booklet, readBookletRecipes(id))
    expect(recipes.map(recipe => recipe.id)).toEqual(ids.map(end => `${id}-${end}`))
    expect(groups.map(({ id, recipeCount, pages }) => `${id} ${recipeCount} ${pages}`).join('; ')).toBe(
      places,
    )
  })
})

it('the booklets of the back end reach the app whole', () => {
  const files = catalogFiles()
  const { packs } = normalizeCatalog(files.get('catalog.json'))
  expect(packs.map(({ id }) => id)).toEqual(['home-cooking', 'period-warm-food', 'baby-food'])
  for (const { id, recipeCount, pageCount, groups } of packs) {
    const pages = Array.from({ length: pageCount }, (_, index) =>
      files.get(`page-${id}-${String(index + 1).padStart(3, '0')}.json`),
    ) as { recipes: object[] }[]
    const read = pages.flatMap(({ recipes }) => recipes.map(recipe => normalizeRecipe(recipe, '')))
    expect(read.map(recipe => recipe?.id)).toEqual([...(legacyBooklet(id)?.items.keys() ?? [])])
    expect(groups?.reduce((sum, group) => sum + group.recipeCount, 0)).toBe(recipeCount)
    if (id === 'baby-food')
      for (const recipe of read) expect(recipeLabel(translators.en, recipe?.tags[0] ?? '')).toMatch(/months$/)
  }
})
