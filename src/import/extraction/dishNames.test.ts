import { expect, test } from 'vitest'
import { extractRecipeNameCandidates, isPlaceholderRecipeName } from './dishNames'

test.each([
  ['菜品名称：红烧肉', []],
  ['【菜品名称】红烧肉', ['红烧肉']],
  ['菜品名称 红烧肉\n菜品名称 清蒸鱼\n葱油鸡', ['红烧肉', '清蒸鱼']],
  ['1. 🔥 番茄炒蛋（或西红柿炒蛋）\r\n2️⃣ 蒜香排骨\n\n蒜香 排骨！', ['番茄炒蛋', '蒜香排骨']],
  ['三杯鸡', ['杯鸡']],
  ['超级好吃的红烧肉\n教你做红烧肉的做法\n鸡蛋两个，打散\nhttps://example.org/鸡\n鸡', []],
  [Array.from({ length: 12 }, (_, index) => `${'甲乙丙丁戊己庚辛壬癸子丑'[index]}式鸡汤`).join('\n'), 10],
])('%s announces %j', (text, names) => {
  const found = extractRecipeNameCandidates(text)
  expect(typeof names === 'number' ? found.length : found).toEqual(names)
})

test.each([
  ['页面摘要', true],
  ['【内容摘要】', true],
  ['网页 摘要：', true],
  ['摘要菜', false],
])('%s as the heading of a summary: %s', (name, isHeading) => {
  expect(isPlaceholderRecipeName(name)).toBe(isHeading)
})
