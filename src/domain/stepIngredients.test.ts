import { expect, test } from 'vitest'
import { getStepIngredientNames, splitStepTextByIngredients } from './stepIngredients'

/** The step with its marked names in brackets. */
function mark(step: string, ...names: string[]): string {
  const found = getStepIngredientNames(names.map(name => ({ name, amount: '' })))
  return splitStepTextByIngredients(step, found)
    .map(({ text, isIngredient }) => (isIngredient ? `[${text}]` : text))
    .join('')
}

test.each([
  ['加入生抽和盐', ['盐', '生抽'], '加入[生抽]和[盐]'],
  ['鸡蛋黄打散，蛋液过筛', ['蛋黄', '鸡蛋'], '[鸡蛋黄]打散，[蛋液]过筛'],
  ['土豆切块，姜切片，倒油', ['马铃薯（去皮）', '生姜', '食用油'], '[土豆]切块，[姜]切片，倒[油]'],
  ['牛奶倒入', ['牛肉'], '牛奶倒入'],
  ['蛋鸡蛋蛋', ['蛋', '鸡蛋'], '[蛋][鸡蛋][蛋]'],
  ['Melt the BUTTER', ['Butter', ' butter '], 'Melt the [BUTTER]'],
  [
    'Cream butter and sugars, fry the onion, bring to a boil',
    ['unsalted butter, softened', 'granulated sugar', 'yellow onions, diced', 'oil'],
    'Cream [butter] and [sugars], fry the [onion], bring to a boil',
  ],
  ['爆香薑片，加雞蛋', ['老薑', '雞蛋'], '爆香[薑]片，加[雞蛋]'],
  ['撒(可选)糖，不是可选糖', ['(可选)糖', ''], '撒[(可选)糖]，不是可选糖'],
  ['a+b, aab', ['a+b'], '[a+b], aab'],
  ['小火慢炖', ['盐'], '小火慢炖'],
  ['盐', ['盐'], '[盐]'],
  ['搅匀', [], '搅匀'],
  ['', ['盐'], ''],
])('%s with %o marked is %s', (step, names, marked) => {
  expect(mark(step, ...names)).toBe(marked)
})

test('a whole text in place of a name is not looked for, nor any name in one in place of a step', () => {
  expect(mark('加盐', '盐'.repeat(100_000), '盐')).toBe('加[盐]')
  expect(mark('加盐'.repeat(50_000), '盐')).not.toContain('[')
})

test('of two spellings of a name one is looked for', () => {
  const ingredients = ['Butter', 'butter', 'Salt'].map(name => ({ name, amount: '' }))
  expect(getStepIngredientNames(ingredients)).toEqual(['Butter', 'Salt'])
})
