import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { expiryState, keepingText, quantityText } from './foodLabels'

test.each([
  [{}, '', undefined],
  [{ storage: 'frozen', expiresOn: '2026-07-11' } as const, 'Frozen · Expires 2026-07-11', undefined],
  [{ expiresOn: '2026-07-10', expiryEstimated: true }, 'Estimated expiry 2026-07-10', 'dueToday'],
  [{ expiresOn: '2026-07-09' }, 'Expires 2026-07-09', 'expired'],
])('%j reads "%s" and is %s on 2026-07-10', (food, text, state) => {
  expect(keepingText(food, translators.en)).toBe(text)
  expect(expiryState(food, '2026-07-10')).toBe(state)
})

test.each([
  ['en', '1袋', '1 bag'],
  ['en', '2.5千克', '2.5 kg'],
  ['en', '2-3根', '2-3 pcs'],
  ['en', '1/2斤', '1/2 jin'],
  ['en', '半袋', '½ bag'],
  ['en', '4.5茶匙', '4.5 tsp'],
  ['en', '2 pounds', '2 pounds'],
  ['en', '3筐', '3筐'],
  ['en', '适量', '适量'],
  ['en', '一斤半', '1.5 jin'],
  ['zh', '一斤半', '一斤半'],
  ['zh-Hant', '一块', '一塊'],
  ['zh', '2 个', '2 个'],
] as const)('in %s, %s reads %s', (language, quantity, shown) => {
  expect(quantityText(quantity, translators[language])).toBe(shown)
})
