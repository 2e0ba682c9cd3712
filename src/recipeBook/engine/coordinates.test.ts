import { expect, it } from 'vitest'
import { placeBook } from './coordinates'
import { completeSettings, type FlipSetting } from './settings'

it.each<[string, [number, number], Partial<FlipSetting>, string]>([
  ['one page fills its place, the other half lies off the book', [300, 428], {}, 'portrait -300,0 300×428'],
  ['two pages meet in the middle', [700, 428], {}, 'landscape 50,0 300×428'],
  ['two pages stay two without room', [500, 428], { usePortrait: false }, 'landscape -50,0 300×428'],
  ['pages grow with their place', [400, 700], { size: 'stretch', minWidth: 250 }, 'portrait -400,65 400×571'],
  ['but not beyond its height', [800, 428], { size: 'stretch', minWidth: 250 }, 'landscape 100,0 300×428'],
  ['nor beyond their own limit', [800, 900], { size: 'stretch', maxWidth: 330 }, 'landscape 70,215 330×471'],
])('%s', (_, [width, height], setting, expected) => {
  const { orientation, rect } = placeBook(
    width,
    height,
    completeSettings({ width: 300, height: 428, ...setting }),
  )
  const [left, top, pageWidth, pageHeight] = [rect.left, rect.top, rect.pageWidth, rect.height].map(
    Math.round,
  )
  expect(`${orientation} ${left},${top} ${pageWidth}×${pageHeight}`).toBe(expected)
})
