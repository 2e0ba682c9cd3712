import { writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import { beforeEach, expect, test } from 'vitest'
import { getAllCategories } from '../../data/categoryRows'
import { getAllCookRecords, insertCookRecord } from '../../data/cookRecordRows'
import { clearAllData, runDatabaseTransaction } from '../../data/database'
import { getMealSettings } from '../../data/mealSettingRows'
import { getAllPlans, insertPlan } from '../../data/planRows'
import { getAllRecipes, insertRecipe } from '../../data/recipeRows'
import { issueLocalDataReplacementConsent } from '../../data/replacementConsent'
import { getAllTags, setTags } from '../../data/tagRows'
import { testRecipe } from '../../domain/testRecipes'
import { phone } from '../../platform/testPhone.node'
import type { BackupPayload, ExportedCookRecord, ExportedRecipe } from '../payload/backupPayload'
import { mergeOperations } from './databaseOperations'
import { type BackupMergeCounts, mergeQuorvelData } from './mergeData'

const day = '2026-07-10'
const noted = (note: string, more: Partial<ExportedCookRecord> = {}): ExportedCookRecord => ({
  date: day,
  mealType: 'dinner',
  recipeName: '汤',
  note,
  createdAt: `${day}T10:00:00.000Z`,
  updatedAt: `${day}T10:00:00.000Z`,
  ...more,
})

async function merge(changes: Partial<BackupPayload>): Promise<BackupMergeCounts | undefined> {
  const payload: BackupPayload = { format: 'quorvel', version: 4, exportedAt: '', recipes: [], ...changes }
  let counts: BackupMergeCounts | undefined
  await runDatabaseTransaction(async () => {
    counts = await mergeQuorvelData(payload, await mergeOperations(payload))
  })
  return counts
}

const names = async () => (await getAllRecipes()).map(({ name }) => name)

beforeEach(() => clearAllData(issueLocalDataReplacementConsent('cloud_restore')))

test.each<[string, Partial<ExportedRecipe>[], string[]]>([
  ['case and blanks', [{ name: ' tomato  SOUP' }], ['Tomato Soup']],
  ['the same origin', [{ name: '新名', externalId: 'Curated:1' }], ['Tomato Soup']],
  ['another category', [{ name: 'Tomato Soup', category: '面' }], ['Tomato Soup', 'Tomato Soup']],
  [
    "the pantry's meals go by their origin",
    [{ name: 'Tomato Soup', externalId: 'pantry-meal-ai:1' }],
    ['Tomato Soup', 'Tomato Soup'],
  ],
  [
    'twice the same in the backup',
    [
      { name: 'A', externalId: 'x:1' },
      { name: 'a', externalId: 'x:2' },
    ],
    ['A', 'Tomato Soup'],
  ],
  [
    'two of one name',
    [
      { name: 'A', steps: [{ description: '煮' }] },
      { name: 'A', steps: [{ description: '炒' }] },
    ],
    ['A', 'A', 'Tomato Soup'],
  ],
  [
    'two of one web page',
    [
      { name: 'A', sourceUrl: 'https://a.b' },
      { name: 'B', sourceUrl: 'https://a.b' },
    ],
    ['A', 'B', 'Tomato Soup'],
  ],
])('recipes: %s', async (_, recipes, expected) => {
  await insertRecipe(testRecipe('Tomato Soup', { category: '汤', externalId: 'curated:1' }))
  await merge({ recipes: recipes.map(recipe => ({ name: '', category: '汤', ingredients: [], ...recipe })) })
  expect(await names()).toEqual(expected)
})

test('what the phone has stays, what it lacks comes, and a second time changes nothing', async () => {
  const id = await insertRecipe(testRecipe('汤', { category: '汤类' }))
  await insertPlan({ id: 'moved', date: day, weekday: '周五', mealPlans: {} })
  await insertCookRecord({ ...noted('本机'), recipeId: id })
  await setTags(['Quick'])
  const ref = { recipeIndex: 0, name: '汤', category: '汤类' }
  const plan = {
    weekday: '',
    mealPlans: { lunch: { id: 'lunch', recipes: [ref, { ...ref, recipeIndex: 9 }] } },
  }
  const backup: Partial<BackupPayload> = {
    recipes: [{ name: '汤', category: '汤类', ingredients: [] }],
    plans: [
      { ...plan, id: day, date: day },
      { ...plan, id: '2026-07-11', date: '2026-07-11' },
    ],
    cookRecords: [
      noted('中午', { mealType: 'lunch', recipeIndex: 0 }),
      noted('晚上', { mealType: 'lunch', recipeIndex: 0 }),
      noted('云端'),
    ],
    shoppingItems: ['盐', ' '].map(canonicalName => ({
      text: '盐',
      canonicalName,
      category: '',
      done: false,
      sortOrder: 0,
      createdAt: '',
    })),
    pantryItems: ['米', ' '].map(canonicalName => ({
      canonicalName,
      category: '',
      createdAt: day,
      updatedAt: day,
    })),
    appSettings: {
      mealSettings: [
        { id: 'lunch', name: '午饭', enabled: false },
        { id: 'tea', name: '下午茶', enabled: true },
      ],
      categories: ['汤类', ' 自创 '],
      tags: ['quick', '素食'],
      language: 'zh',
      theme: 'dark',
      themeStyle: 'classic',
    },
  }
  expect(await merge(backup)).toEqual({
    recipesAdded: 0,
    plansAdded: 1,
    shoppingItemsAdded: 1,
    cookRecordsAdded: 2,
    pantryItemsAdded: 1,
  })
  const [, added] = await getAllPlans()
  expect(added?.mealPlans.lunch?.recipes).toEqual([{ id, name: '汤', category: '汤类' }])
  expect((await getAllCookRecords()).map(({ note, recipeId }) => [note, recipeId])).toEqual([
    ['本机', id],
    ['中午', id],
    ['晚上', id],
  ])
  expect((await getMealSettings()).map(({ name }) => name)).toEqual(['早餐', '午餐', '晚餐', '下午茶'])
  expect(await getAllTags()).toEqual(['Quick', '素食'])
  expect((await getAllCategories()).at(-1)).toBe('自创')
  expect(Object.values((await merge(backup)) ?? {})).toEqual([0, 0, 0, 0, 0])
})

test('a deleted recipe comes back with the records of its cooking', async () => {
  await insertCookRecord({ ...noted('本机'), recipeId: 99 })
  await merge({
    recipes: [{ name: '汤', category: '汤类', ingredients: [] }],
    cookRecords: [noted('云端', { recipeIndex: 0 })],
  })
  const [recipe] = await getAllRecipes()
  expect(await getAllCookRecords()).toMatchObject([{ note: '本机', recipeId: recipe?.id }])
})

test("where a picture's file is gone, the backup's takes its place", async () => {
  const here = pathToFileURL(join(phone.folder, 'documents', 'here.jpg')).href
  writeFileSync(join(phone.folder, 'documents', 'here.jpg'), 'x')
  const gone = (name: string) => `file:///old/phone/${name}`
  const steps = [
    { description: '切', image: gone('step') },
    { description: '煮', image: here },
  ]
  await insertRecipe(testRecipe('汤', { image: gone('cover'), thumbnailImage: gone('small'), steps }))
  await insertCookRecord({
    ...noted('本机'),
    images: [here, gone('photo')],
    imageStyles: { [gone('photo')]: 'card' },
    imageSources: { [gone('photo')]: gone('source') },
  })
  await merge({
    recipes: [
      {
        name: '汤',
        category: '家常菜',
        ingredients: [],
        image: 'file:///new/cover',
        steps: ['切', '煮'].map(description => ({ description, image: `file:///new/${description}` })),
      },
    ],
    cookRecords: [
      noted('云端', {
        images: ['file:///new/a', 'file:///new/b'],
        imageSources: { 'file:///new/b': 'file:///new/source' },
      }),
    ],
  })
  expect(await getAllRecipes()).toMatchObject([
    {
      image: 'file:///new/cover',
      thumbnailImage: 'file:///new/cover',
      steps: [{ image: 'file:///new/切' }, { image: here }],
    },
  ])
  expect(await getAllCookRecords()).toMatchObject([
    {
      note: '本机',
      images: [here, 'file:///new/b'],
      imageStyles: { 'file:///new/b': 'card' },
      imageSources: { 'file:///new/b': 'file:///new/source' },
    },
  ])
})
