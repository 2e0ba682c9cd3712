import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { expiryState, keepingText } from './foodLabels'

test.each([
  [{}, '', undefined],
  [{ storage: 'frozen', expiresOn: '2026-07-11' } as const, 'Frozen · Expires 2026-07-11', undefined],
  [{ expiresOn: '2026-07-10', expiryEstimated: true }, 'Estimated expiry 2026-07-10', 'dueToday'],
  [{ expiresOn: '2026-07-09' }, 'Expires 2026-07-09', 'expired'],
])('%j reads "%s" and is %s on 2026-07-10', (food, text, state) => {
  expect(keepingText(food, translators.en)).toBe(text)
  expect(expiryState(food, '2026-07-10')).toBe(state)
})
