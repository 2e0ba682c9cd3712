import { expect, test, vi } from 'vitest'
import { curatedNutrition, curatedNutritionDetails, prepareCuratedRecipe } from './curatedNutrition'
import { foodValues } from './nutritionTables'

vi.mock('./nutrition.json', () => {
  const soup = { ingredients: ['番茄 200g', '盐 2g'], steps: ['切块。', '煮10分钟。'] }
  return {
    default: {
      notes: { raw: '按生重计。' },
      foods: { '170457': [18, 0.88, 0.2, 3.89], '-9003': [276, 39.4, 3.7, 38.7], '174158': [0, 0, 0, 0] },
      overrides: { both: { ...soup, totals: [40, 2, 1, 8] } },
      recipes: {
        soup: { ...soup, totals: [36, 1.8, 0.4, 7.8] },
        both: { ...soup, totals: [36, 1.8, 0.4, 7.8] },
        vague: { ...soup, totals: [36, 1.8, 0.4, 7.8], corrected: [1, '盐 适量', '盐 2g'] },
        rewritten: { ...soup, sourceSteps: ['切。', '煮。'], corrected: [1, '盐 适量', '盐 2g'], refs: [] },
        explained: {
          ...soup,
          refs: [
            [0, 170457],
            [1, 7],
          ],
          subtotal: [36, 1.8, 0.4, 7.8],
          excluded: [1],
          basis: 'raw',
          beverageRef: 7,
        },
      },
    },
  }
})

const STEPS = ['切块。', '煮10分钟。']
const recipe = (id: unknown, change: object = {}) => ({
  id,
  ingredients: ['番茄 200g', '盐 2g'],
  steps: STEPS,
  ...change,
})
const VAGUE = { ingredients: ['番茄 200g', '盐 适量'] }

const estimate = (...values: number[]) => ({
  totalCalories: values[0],
  caloriesSource: 'estimated',
  proteinGrams: values[1],
  proteinSource: 'estimated',
  fatGrams: values[2],
  fatSource: 'estimated',
  carbsGrams: values[3],
  carbsSource: 'estimated',
})
const SUM = estimate(36, 1.8, 0.4, 7.8)
const STATED = { totalCalories: 50, caloriesSource: 'stated', proteinGrams: -1, fatGrams: 'some' }

test.each<[string, object, object]>([
  ['the same lines and steps', recipe('soup'), SUM],
  [
    'steps with pictures and spaces',
    recipe('soup', { steps: [{ description: ' 切块。', image: 'a' }, STEPS[1]] }),
    SUM,
  ],
  ['another line', recipe('soup', { ingredients: ['番茄 200g', '盐 3g'] }), {}],
  ['a space too many in a line', recipe('soup', { ingredients: ['番茄 200g ', '盐 2g'] }), {}],
  ['lines in another order', recipe('soup', { ingredients: ['盐 2g', '番茄 200g'] }), {}],
  ['a line more', recipe('soup', { ingredients: ['番茄 200g', '盐 2g', '葱 1根'] }), {}],
  ['a step without a text', recipe('soup', { steps: [{ image: 'a' }, STEPS[1]] }), {}],
  ['a step that isn’t there', recipe('soup', { steps: Object.assign([], { 1: STEPS[1], length: 2 }) }), {}],
  ['no list of steps', recipe('soup', { steps: STEPS.join() }), {}],
  ['an id that every object has', recipe('constructor'), {}],
  ['an id that is no text', recipe(['soup']), {}],
  ['values of its own', recipe('soup', STATED), { ...SUM, totalCalories: 50, caloriesSource: 'stated' }],
  [
    'values of its own, unknown to the app',
    recipe('?', STATED),
    { totalCalories: 50, caloriesSource: 'stated' },
  ],
  ['values for vague lines', recipe('vague', { ...VAGUE, ...STATED }), SUM],
  ['values for vague lines that were corrected', recipe('vague', STATED), SUM],
  ['values that nothing replaces', recipe('rewritten', STATED), {}],
  ['two estimates', recipe('both'), estimate(40, 2, 1, 8)],
  ['an explanation, but no sum', recipe('explained'), {}],
])('nutrition of a recipe with %s', (_, recipe, nutrition) => {
  expect(curatedNutrition(recipe)).toEqual(nutrition)
})

test('a vague line gets its weight, and the steps that go with it', () => {
  const vague = recipe('vague', { ...VAGUE, name: '汤' })
  expect(prepareCuratedRecipe(vague)).toEqual(recipe('vague', { name: '汤' }))
  expect(prepareCuratedRecipe(prepareCuratedRecipe(vague))).toEqual(prepareCuratedRecipe(vague))
  const short = recipe('rewritten', { ...VAGUE, steps: ['切。', { description: '煮。', image: 'a' }] })
  expect(prepareCuratedRecipe(short)).toEqual(
    recipe('rewritten', { steps: [STEPS[0], { description: STEPS[1], image: 'a' }] }),
  )
  for (const unchanged of [recipe('soup'), recipe('?'), recipe('rewritten', VAGUE)])
    expect(prepareCuratedRecipe(unchanged)).toBe(unchanged)
})

test('the details name each food, also one without values', () => {
  expect(curatedNutritionDetails(recipe('explained'))).toEqual({
    assumptions: [],
    basis: '按生重计。',
    subtotal: [36, 1.8, 0.4, 7.8],
    excluded: ['盐 2g'],
    references: [
      { ingredient: '番茄', values: [18, 0.88, 0.2, 3.89], brewed: false },
      { ingredient: '盐', values: undefined, brewed: true },
    ],
  })
  expect(curatedNutritionDetails(recipe('?'))).toBeUndefined()
  expect(foodValues(-9003)).toEqual(foodValues('-9003'))
  expect(foodValues(174158)).toEqual([0, 0, 0, 0])
  expect(foodValues(9003)).toBeUndefined()
})
