import { expect, test } from 'vitest'
import { PANTRY_INGREDIENT_HEIGHT_RATIO, pantrySheetHeight } from './pantrySheetHeight'

test.each([
  [800, PANTRY_INGREDIENT_HEIGHT_RATIO, 698],
  [800, 0.86, 667],
  [800, undefined, 528],
  [900, undefined, 560],
  [900, PANTRY_INGREDIENT_HEIGHT_RATIO, 788],
])('on a window %i high the ratio %s gives %i', (windowHeight, ratio, height) => {
  expect(pantrySheetHeight(windowHeight, { top: 24, bottom: 0 }, ratio)).toBe(height)
})
