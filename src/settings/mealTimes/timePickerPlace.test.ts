import { expect, test } from 'vitest'
import { timePickerTop } from './timePickerPlace'

test.each([
  ['above its button', { y: 500, height: 40 }, 362],
  ['above it with no room to spare', { y: 178, height: 40 }, 40],
  ['below it', { y: 177, height: 40 }, 227],
  ['in the middle, until the button’s place is known', null, 336],
])('the wheels of a meal stand %s', (_, button, top) => {
  expect(timePickerTop(button, { height: 800, safeTop: 30, safeBottom: 0 })).toBe(top)
})

test('a low window keeps the wheels in sight', () => {
  expect(timePickerTop({ y: 150, height: 40 }, { height: 300, safeTop: 30, safeBottom: 24 })).toBe(138)
})
