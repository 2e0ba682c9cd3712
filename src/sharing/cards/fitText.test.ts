import { expect, test } from 'vitest'
import { keepNamesWhole } from '../plan/planCardTexts'
import { fitText } from './fitText'

const STYLE = { fontSize: 11, lineHeight: 17 }
const ROOM = { width: 95, lines: 3, narrow: 0.5, smallest: 9 }

test.each([
  ['大盘鸡 · 香椿炒鸡蛋', 11],
  // The dot has to stand behind the eight letters, and not alone before the next name.
  ['红烧肉 · 蒜蓉粉丝蒸娃娃菜 · 玉米胡萝卜排骨汤', 10],
  ['牛油果鸡蛋泥抹馒头 · 汤', 9],
  ['Tomato soup · Toast', 11],
  ['Chicken soup with noodles · Sourdough bread with butter', 10],
])('%s is written in letters of %i points', (names, size) => {
  expect(fitText(keepNamesWhole(names), STYLE, ROOM).fontSize).toBe(size)
})
