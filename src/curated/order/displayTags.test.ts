/*
 * Checks, without a database, which few tags a recipe ends up with and in what order. Each row
 * gives the stored tags, a recipe and the exact list expected, so a changed score shows up as a
 * swapped or missing tag.
 */
import { expect, test } from 'vitest'
import { buildDetailedCuratedTags } from './displayTags'

/**
 * With 8 ingredients, 6 steps and 20 minutes the defaults miss the limits of 5, 3 and 15, so a row
 * earns only what it sets itself.
 */
const recipe = (name: string, { lines = 8, steps = 6, text = '装盘', duration = '20分钟' } = {}) => ({
  name,
  ingredients: Array.from({ length: lines }, (_, line) => `食材${line} 10g`),
  steps: Array.from({ length: steps }, () => ({ description: text })),
  duration,
})

test.each([
  ['what the name says', [], recipe('清蒸鲈鱼'), ['蒸制', '少油烟']],
  ['no generic words', ['家常', '快手菜'], recipe('豆腐', { lines: 4, steps: 5 }), ['少食材', '快手菜']],
  ['a tag of its own that the text earns too', ['快手'], recipe('豆腐', { duration: '10分钟' }), ['快手']],
  ['equal scores in their order', [], recipe('炒面汤'), ['快炒', '一锅煮']],
  ['soups only for soups', ['汤羹', '下饭', '拌饭'], recipe('豆腐'), ['下饭', '拌饭']],
  [
    'a baby’s age and nutrients',
    ['宝宝辅食', '6 - 8个月', '铁', '钙', '蛋白质'],
    recipe('蒸糕'),
    ['6~8个月', '铁', '钙', '蛋白质'],
  ],
  ['no age with another dash', ['宝宝辅食', '4–6个月', '铁'], recipe('豆腐'), ['铁', '4–6个月']],
  ['an age elsewhere', ['日常', '1-3岁', '3岁'], recipe('豆腐'), ['1-3岁', '3岁']],
  [
    'the season first, then the tags as they are',
    ['家常', '春季', '春笋', '快手菜'],
    recipe('炒笋'),
    ['春季', '家常', '春笋'],
  ],
])('a recipe is shown with %s', (_, tags, of, shown) => {
  expect(buildDetailedCuratedTags(tags, of)).toEqual(shown)
})
