import { expect, test } from 'vitest'
import { DEFAULT_MEAL_SETTINGS } from '../../domain/meals'
import { translators } from '../../frame/texts'
import { createMeal, renameMeals } from './mealNames'

const { en, zh } = translators
const brunch = { id: 'brunch', name: 'Brunch', enabled: true }
const renamedBrunch = { ...brunch, name: 'Elevenses' }

test.each([
  ['Afternoon  tea, late', [], 'afternoon_tea_late'],
  ['夜宵', [], '夜宵'],
  ['Brunch', [brunch], undefined],
  ['Brunch', [renamedBrunch], 'brunch_2'],
  ['brunch', [renamedBrunch, { ...brunch, id: 'brunch_2', name: 'Late' }], 'brunch_3'],
  ['ELEVENSES', [renamedBrunch], undefined],
  ['breakfast', [], undefined],
])('a new meal %j beside %j gets the id %s', (name, others, id) => {
  expect(createMeal(name, [...DEFAULT_MEAL_SETTINGS, ...others], en)?.id).toBe(id)
})

test('a default meal is there under its id for every reader', () => {
  expect(createMeal('Dinner', DEFAULT_MEAL_SETTINGS, zh)).toBeUndefined()
  expect(createMeal('晚餐', DEFAULT_MEAL_SETTINGS, zh)).toBeUndefined()
})

test.each([
  ['lunch', en],
  ['午餐', en],
  ['午餐', translators['zh-Hant']],
])('the deleted lunch comes back as itself, added as %s', (name, t) => {
  const others = DEFAULT_MEAL_SETTINGS.filter(meal => meal.id !== 'lunch')
  expect(createMeal(name, others, t)).toMatchObject({ id: 'lunch', name: '午餐' })
  // Another meal has taken its name.
  expect(createMeal(name, [{ id: 'dinner', name, enabled: true }], t)).toBeUndefined()
})

test('default names stay stored as they are, also when a meal gets its own back', () => {
  const rename = (typed: string[], meals = DEFAULT_MEAL_SETTINGS) =>
    renameMeals(typed, meals, en).map(meal => meal.name)
  expect(rename(['Breakfast', 'Big lunch', 'Dinner'])).toEqual(['早餐', 'Big lunch', '晚餐'])
  expect(rename(['Lunch'], [{ id: 'lunch', name: 'Big lunch', enabled: true }])).toEqual(['午餐'])
  expect(rename(['Lunch', 'Breakfast'])).toEqual(['Lunch', 'Breakfast', '晚餐'])
})
