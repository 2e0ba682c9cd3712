import { expect, test } from 'vitest'
import { createNameComparer } from './nameOrder'

test.each([
  [
    'zh-Hans-CN',
    [
      '（新）汤',
      '3分钟面',
      '阿胶糕',
      '八宝饭',
      '八宝粥',
      '㸆大虾',
      '餵養',
      '中式',
      'Apple',
      'apricot',
      'éclair',
      'Zoo',
    ],
  ],
  [
    'zh-Hant-TW',
    ['（新）湯', '3分鐘麵', '一品鍋', '八寶飯', '中式', '滷肉', 'apple', 'Apple', 'Apples', 'Zoo'],
  ],
  ['en', ['3 cheese', 'apple', 'Apple', 'apple pie', 'éclair', 'eel', 'Zoo', '一品锅', '八宝饭', '阿胶糕']],
])('names in %s', (locale, ordered) => {
  const platform = new Intl.Collator(locale)
  expect([...ordered].reverse().sort(createNameComparer(locale))).toEqual(ordered)
  expect([...ordered].reverse().sort(platform.compare), 'the same as a platform that knows them').toEqual(
    ordered,
  )
})

test('Chinese names with several readings stand where a cook looks for them', () => {
  const ordered = [
    '菜饭',
    '重庆小面',
    '葱油饼',
    '佛跳墙',
    '咖喱鸡',
    '咖啡冻',
    '茄子煲',
    '青菜',
    '重口味火锅',
    '煮面',
  ]
  expect([...ordered].reverse().sort(createNameComparer('zh-Hans-CN'))).toEqual(ordered)
})
