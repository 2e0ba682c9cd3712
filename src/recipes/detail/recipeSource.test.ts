/*
 * Checks how a source is matched to a platform, and what happens to it when it is opened.
 */
import { expect, test } from 'vitest'
import { phone } from '../../platform/testPhone.node'
import { getSourcePlatform, openRecipeSource } from './recipeSource'

// The address with youtube.com in its query keeps its own host as its name, since only the
// hostname is compared.
test.each([
  ['https://www.xiaohongshu.com/explore/1', '小红书'],
  ['8.99 复制打开抖音，看看【红烧肉】 https://v.douyin.com/abc/', '抖音'],
  ['https://m.BILIBILI.com/video/1', 'B站'],
  ['https://www.a.example/?from=youtube.com', 'a.example'],
  ['', '网页'],
  [undefined, '网页'],
])('a recipe from %s came from %s', (source, name) => {
  const platform = getSourcePlatform(source)
  expect(platform.name).toBe(name)
  expect(!!platform.badgeText).toBe(['小红书', '抖音', 'B站'].includes(name))
})

test('a source opens at its first address; one without any is copied', async () => {
  expect(await openRecipeSource('汤 https://a.example/1 很好')).toBe('opened')
  expect(await openRecipeSource('奶奶的笔记本')).toBe('copied')
  // The first source was opened without its surrounding words; the second was copied whole.
  expect(phone).toMatchObject({ openedAddresses: ['https://a.example/1'], clipboard: '奶奶的笔记本' })
})
