/*
 * Checks how the kitchen's name is shortened, how a picked avatar becomes a lasting file, and how
 * a stored profile is read back. The stored text refers to the avatar without the documents
 * folder, and reading puts the present folder in front again. The tests share one storage key, so
 * each writes what it is about to read.
 */
import { expect, test } from 'vitest'
import { cacheDirectory, documentsDirectory, fileInfo, writeText } from '../platform/files'
import { storage } from '../platform/storage'
import {
  DEFAULT_KITCHEN_PROFILE,
  KITCHEN_PROFILE_STORAGE_KEY,
  normalizeKitchenName,
  persistKitchenAvatar,
  readKitchenProfile,
  writeKitchenProfile,
} from './kitchenProfile'

// Runs of white space become one space and the ends are trimmed before the cut to six characters,
// which is why "hello " keeps its last space. Characters count as they are seen: the family emoji
// is 11 UTF-16 units but counts once.
test.each([
  ['  My   Kitchen ', 'My Kit'],
  ['Anna\u3000\n B.', 'Anna B'],
  ['hello you', 'hello '],
  ['小明🍲的大厨房', '小明🍲的大厨'],
  ['👨‍👩‍👧‍👦👍🏽🇨🇳é❤️🍲🍜', '👨‍👩‍👧‍👦👍🏽🇨🇳é❤️🍲'],
  [' \t', ''],
])('the kitchen name %j is kept as %j', (typed, kept) => {
  expect(normalizeKitchenName(typed)).toBe(kept)
})

test('a picked avatar is copied, and found again when the documents folder has moved', async () => {
  const picked = `${cacheDirectory()}Picked.HEIC`
  await writeText(picked, 'picture')
  const avatarUri = await persistKitchenAvatar(` ${picked} `)
  expect(avatarUri).toMatch(/\/documents\/kitchen_profile\/avatar_\d+_[a-z\d]+\.heic$/)
  expect(await fileInfo(avatarUri)).toMatchObject({ exists: true, size: 7 })
  // An avatar that already lies in the folder is given back as it is, not copied again.
  expect(await persistKitchenAvatar(avatarUri)).toBe(avatarUri)

  expect(await writeKitchenProfile({ name: ' 小满 ', avatarUri })).toEqual({ name: '小满', avatarUri })
  expect(await readKitchenProfile()).toEqual({ name: '小满', avatarUri })
  expect(await storage.getItem(KITCHEN_PROFILE_STORAGE_KEY)).not.toContain('documents')

  await expect(persistKitchenAvatar(' ')).rejects.toThrow('Kitchen avatar URI is empty')
  // The second one exists, but it is a folder and not a file.
  for (const gone of [`${cacheDirectory()}gone.jpg`, documentsDirectory() as string]) {
    await expect(persistKitchenAvatar(gone)).rejects.toThrow('Kitchen avatar source is unavailable')
  }
})

test('stored profiles of other phones and damaged ones are read', async () => {
  const here = (name: string) => `${documentsDirectory()}kitchen_profile/${name}`
  // Only a plain file name is looked up in the present folder, be it from a reference or from an
  // old absolute path. A reference with ".." and a URI from elsewhere stay as they are, apart from
  // trimming.
  const cases: [stored: string, avatarUri: string | null][] = [
    ['{"avatarUri":"kitchen-avatar://a.jpg"}', here('a.jpg')],
    ['{"avatarUri":"file:///old/Documents/kitchen_profile/b.jpg"}', here('b.jpg')],
    ['{"avatarUri":"kitchen-avatar://../b.jpg"}', 'kitchen-avatar://../b.jpg'],
    ['{"avatarUri":" content://picker/1 "}', 'content://picker/1'],
    ['{"name":7,"avatarUri":""}', null],
  ]
  for (const [stored, avatarUri] of cases) {
    await storage.setItem(KITCHEN_PROFILE_STORAGE_KEY, stored)
    expect(await readKitchenProfile()).toEqual({ name: '', avatarUri })
  }
  // The first two are valid JSON but no objects; the third doesn't parse at all.
  for (const damaged of ['[1]', '3', '{"name":']) {
    await storage.setItem(KITCHEN_PROFILE_STORAGE_KEY, damaged)
    expect(await readKitchenProfile()).toEqual(DEFAULT_KITCHEN_PROFILE)
  }
})
