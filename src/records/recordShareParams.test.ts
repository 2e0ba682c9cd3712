/*
 * Checks the texts and JSON strings that a sparsely filled record hands to the share card.
 */
import { expect, test } from 'vitest'
import { translators } from '../frame/texts'
import { buildRecordShareCardParams } from './recordShareParams'

test('a shared meal has the name that the user gave it, and no name that nobody gave', () => {
  const record = { id: 1, uniqueKey: '', date: '2024-03-05', createdAt: '', updatedAt: '' }
  const tea = { id: 'tea', name: 'Tea time', enabled: true }
  // The name is the untitled one of another language than the translator's, and the blank list
  // entry makes the cover step in.
  const shared = { ...record, mealType: 'tea', recipeName: '未命名菜品', image: 'a', images: [' '] }
  expect(buildRecordShareCardParams(shared, [tea], translators.en)).toMatchObject({
    mealName: 'Tea time',
    recipeName: '',
    note: '',
    images: '["a"]',
    imageSources: '{}',
  })
})
