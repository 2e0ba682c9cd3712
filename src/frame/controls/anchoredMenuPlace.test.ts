import { expect, test } from 'vitest'
import { placeAnchoredMenu } from './anchoredMenuPlace'

const window = { width: 400, height: 800 }

test.each([
  ['below its button, right edges in line', { x: 300, y: 50 }, window, { left: 150, top: 98 }],
  ['clear of the right edge', { x: 370, y: 50 }, window, { left: 198, top: 98 }],
  ['clear of the left edge', { x: 4, y: 50 }, window, { left: 12, top: 98 }],
  ['as far down as it fits', { x: 300, y: 628 }, window, { left: 150, top: 676 }],
  ['above its button from there on', { x: 300, y: 629 }, window, { left: 150, top: 509 }],
  [
    'clear of the left edge and the top in a tiny window',
    { x: 90, y: 50 },
    { width: 200, height: 150 },
    { left: 12, top: 12 },
  ],
])('an anchored menu opens %s', (_, corner, size, place) => {
  expect(placeAnchoredMenu({ ...corner, width: 40, height: 40 }, 112, size)).toEqual(place)
})
