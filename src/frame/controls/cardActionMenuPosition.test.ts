import { expect, test } from 'vitest'
import { placeCardActionMenu } from './cardActionMenuPosition'

test.each([
  [20, 12],
  [200, 68],
  [380, 222],
])('a card touched at %i has its menu at %i', (pageX, x) => {
  expect(placeCardActionMenu({ pageX, pageY: 700 }, 390)).toEqual({ x, y: 708 })
})
