import { expect, test } from 'vitest'
import { translators } from '../texts'
import { durationText } from './durationText'

test.each([
  ['en', '5分钟', '5 min'],
  ['en', '1.5小时', '1.5 h'],
  ['en', '约1小时30分钟', 'about 1 h 30 min'],
  ['zh-Hant', '10-15 分钟', '10-15分鐘'],
  ['zh', '10-15 分钟', '10-15 分钟'],
  ['en', '炖到软', '炖到软'],
  ['en', '', ''],
] as const)('in %s, %s reads %s', (language, duration, shown) => {
  expect(durationText(translators[language], duration)).toBe(shown)
})
