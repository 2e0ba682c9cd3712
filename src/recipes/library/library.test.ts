import { expect, test } from 'vitest'
import type { PlannedRecipe } from '../../domain/records'
import { testRecipe } from '../../domain/testRecipes'
import { translators } from '../../frame/texts'
import { arrangeRecipes } from './arrangeRecipes'
import { SORT_SECTIONS, spokenSortLabel } from './sortChoices'
import { placeSortMenu } from './sortMenuLayout'

const recipe = (id: number, name: string, category: string): PlannedRecipe => ({
  id,
  ...testRecipe(name, { category }),
  planCount: 0,
})

test('a category holds the recipes of exactly its name, newest first where the order ranks them equal', () => {
  const recipes = [
    recipe(4, '汤', '汤类'),
    recipe(3, '粥', ''),
    recipe(2, '汤', '汤类'),
    recipe(1, '汤', '汤'),
  ]
  const names = { sortKey: 'nameDesc', language: 'zh' } as const
  const ids = (category: string) => arrangeRecipes(recipes, [], { category, ...names }).map(({ id }) => id)
  expect(ids('汤类')).toEqual([4, 2])
  expect(ids('全部')).toEqual([3, 4, 2, 1])
})

test.each([
  ['under the finger', { pageX: 200, pageY: 80 }, { left: 56, top: 88, width: 288, maxHeight: 676 }],
  ['inside the right edge', { pageX: 400, pageY: 80 }, { left: 112, top: 88, width: 288, maxHeight: 676 }],
  ['above the lower edge', { pageX: 20, pageY: 780 }, { left: 12, top: 554, width: 288, maxHeight: 210 }],
])('the sort menu opens %s', (_where, touch, place) => {
  expect(placeSortMenu(touch, { width: 412, height: 800 }, { top: 30, bottom: 24 })).toEqual(place)
})

test('the sort menu fits a tiny window', () => {
  const place = placeSortMenu({ pageX: 100, pageY: 90 }, { width: 240, height: 160 }, { top: 20, bottom: 20 })
  expect(place).toEqual({ left: 12, top: 32, width: 216, maxHeight: 96 })
})

test('a screen reader says each order with what it sorts by', () => {
  const spoken = (language: keyof typeof translators) =>
    SORT_SECTIONS.flatMap(section =>
      section.choices.map(choice => spokenSortLabel(translators[language], section, choice)),
    )
  expect(spoken('zh')).toEqual([
    '添加时间：最新（默认）',
    '添加时间：最早',
    '烹饪时间：最短',
    '烹饪时间：最长',
    '名称：A-Z',
    '名称：Z-A',
    '按点过次数（餐单安排）',
    '按做过次数',
  ])
  expect(spoken('en')).toContain('Added: Newest (default)')
})
