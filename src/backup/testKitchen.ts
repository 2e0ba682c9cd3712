import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { insertCookRecord } from '../data/cookRecordRows'
import { persistKitchenAvatar, writeKitchenProfile } from '../data/kitchenProfile'
import { upsertPantryItem } from '../data/pantryRows'
import { persistNewRecordPhotos, persistRecipePictures } from '../data/pictureReferences'
import { insertPlan } from '../data/planRows'
import { insertRecipe } from '../data/recipeRows'
import { insertShoppingItem } from '../data/shoppingRows'
import { TOMATO_SOUP, testRecipe } from '../domain/testRecipes'
import { phone } from '../platform/testPhone.node'
import type { LocalDataSnapshot } from './payload/localDataSnapshot'

/** For tests: something of each kind that a kitchen can hold, pictures in every place that takes one. */
export async function fillKitchen(): Promise<void> {
  const soup = await persistRecipePictures({
    ...TOMATO_SOUP,
    image: testPicture('soup'),
    thumbnailImage: testPicture('small'),
    steps: [{ description: '切', image: testPicture('step') }],
  })
  await insertRecipe(testRecipe('旧菜'))
  const id = await insertRecipe(soup)
  await insertRecipe(testRecipe('新菜', { category: '自创' }))
  const day = '2026-07-10'
  const dish = { id, name: soup.name, category: soup.category }
  await insertPlan({
    id: day,
    date: day,
    weekday: '周五',
    mealPlans: { lunch: { id: 'lunch', recipes: [dish] } },
  })
  const record = { date: day, mealType: 'lunch', recipeId: id, recipeName: soup.name }
  await insertCookRecord(
    await persistNewRecordPhotos({ ...record, images: [testPicture('table'), testPicture('plate')] }),
  )
  await insertShoppingItem({ text: '盐', canonicalName: '盐', category: '调料', done: true, sortOrder: 0 })
  await upsertPantryItem({ canonicalName: '米', category: '粮食', quantity: '5斤' })
  await writeKitchenProfile({ name: '小厨房', avatarUri: await persistKitchenAvatar(testPicture('me')) })
}

/** A picture as the phone's picker hands it over. */
export function testPicture(name: string): string {
  const file = join(phone.folder, 'cache', `${name}.webp`)
  writeFileSync(file, `RIFF....WEBP${name}`)
  return pathToFileURL(file).href
}

/** The data as any phone has it: names in place of the recipes' ids, and what files hold in place of where they lie. */
export function comparable({ recipes, ...others }: Pick<LocalDataSnapshot, 'recipes'>): unknown {
  const names = new Map(recipes.map(({ id, name }) => [id, name]))
  const rows = Object.entries({ recipes, ...others }).map(([name, list]) => [name, withoutIds(list)])
  const text = JSON.stringify(Object.fromEntries(rows), (key, value) => {
    if (['id', 'recipeId'].includes(key) && typeof value === 'number') return names.get(value) ?? null
    return key === 'uniqueKey' || (key === 'createdAt' && !String(value).endsWith('Z')) ? undefined : value
  })
  return JSON.parse(text.replace(/file:[^"]+/g, uri => readFileSync(fileURLToPath(uri), 'utf8')))
}

/** Rows are numbered anew on each phone; other parts of the data have names of their own. */
const withoutIds = (list: unknown) =>
  Array.isArray(list)
    ? list.map(row => (typeof row?.id === 'number' ? { ...row, id: undefined } : row))
    : list
