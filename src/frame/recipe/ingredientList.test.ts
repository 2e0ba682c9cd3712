import { expect, test } from 'vitest'
import { groupIngredientLines } from './ingredientList'

const potatoes = [
  { name: '土豆', amount: '300g' },
  { name: '马铃薯', amount: '200g' },
  { name: ' ', amount: '' },
]

test('lines merge unless the recipe stores categories or a scale is given', () => {
  expect(groupIngredientLines(potatoes, 'zh', ['', ' '])).toEqual([['蔬菜', ['土豆 500克']]])
  expect(groupIngredientLines(potatoes, 'zh', [], 1)).toEqual([['蔬菜', ['土豆 300g', '马铃薯 200g']]])
  expect(groupIngredientLines(potatoes, 'zh', [], 2)).toEqual([['蔬菜', ['土豆 600g', '马铃薯 400g']]])
  expect(groupIngredientLines([], 'zh')).toEqual([])
  const sauces = ['生抽', '老抽'].map(name => ({ name, amount: '1勺' }))
  expect(groupIngredientLines(sauces, 'zh')).toEqual([['调料', ['生抽 1勺', '老抽 1勺']]])
})

test("a recipe's own categories hold and follow the ten", () => {
  const ingredients = ['排骨', '盐', '豆角', '玉米'].map(name => ({ name, amount: '' }))
  expect(groupIngredientLines(ingredients, 'zh', [' 主料 ', '', 'constructor'])).toEqual([
    ['蔬菜', ['玉米']],
    ['调料', ['盐']],
    ['主料', ['排骨']],
    ['constructor', ['豆角']],
  ])
})
