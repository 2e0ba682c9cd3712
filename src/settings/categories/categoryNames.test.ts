import { expect, test } from 'vitest'
import { translators } from '../../frame/texts'
import { listCategoryRenames } from './categoryNames'

test.each([
  ['nothing typed over', ['Home cooking', 'Soups', 'Sunday'], []],
  ['a name of one’s own', ['Home cooking', 'Broths', 'Sunday'], [['汤类', 'Broths']]],
  [
    'two names exchanged',
    ['Soups', 'Home cooking', 'Sunday'],
    [
      ['家常菜', '汤类'],
      ['汤类', '家常菜'],
    ],
  ],
  ['the name of a default one that was deleted', ['Home cooking', 'Soups', 'Desserts'], [['Sunday', '甜品']]],
  [
    'other capitals',
    ['home cooking', 'desserts', 'SUNDAY'],
    [
      ['汤类', '甜品'],
      ['Sunday', 'SUNDAY'],
    ],
  ],
  ['the name of another', ['Home cooking', 'Soups', 'Soups'], [['Sunday', '汤类']]],
])('renames follow the names as an English reader sees them: %s', (_, typed, renames) => {
  const categories = ['家常菜', '汤类', 'Sunday']
  expect(
    listCategoryRenames(typed, categories, translators.en).map(({ oldName, newName }) => [oldName, newName]),
  ).toEqual(renames)
})
