import { expect, test } from 'vitest'
import { turnsSubTab } from './subTabs'

test.each([
  ['a slow short drag', { x: -80, y: 0, speedX: -200 }, false],
  ['a slow long drag', { x: -88, y: 20, speedX: -200 }, true],
  ['a flick', { x: 40, y: 0, speedX: 350 }, true],
  ['a drag that is as much down as aside', { x: 200, y: 180, speedX: 900 }, false],
])('%s', (_, swipe, turns) => {
  expect(turnsSubTab(swipe)).toBe(turns)
})
