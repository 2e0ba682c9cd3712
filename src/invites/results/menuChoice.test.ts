import { expect, test } from 'vitest'
import type { DishInvite, DishInviteCandidate } from '../dishInvite'
import { followVotes, hasRoomFor, mealsWithoutDish, rankDishes } from './menuChoice'

const dishes = (count: number, vote_count: number, meal_type = '') =>
  Array.from({ length: count }, (_, at) => ({ id: `${meal_type}${at}`, vote_count, meal_type }))

const invite = (candidates: Partial<DishInviteCandidate>[], more: Partial<DishInvite> = {}) =>
  ({
    meal_type: 'lunch,dinner',
    meal_label: '午餐、晚餐',
    status: 'collecting',
    candidates,
    confirmed_items: [],
    ...more,
  }) as unknown as DishInvite

test('the ten most wanted dishes of each meal are the menu until the cook has a choice of their own', () => {
  const voted = invite([...dishes(12, 1, 'lunch'), ...dishes(2, 1, 'dinner'), ...dishes(3, 0)])
  const menu = followVotes(voted, [], false)
  expect([menu.length, menu[9], menu[10]]).toEqual([12, 'lunch9', 'dinner0'])
  expect(followVotes(voted, ['dinner1'], true)).toEqual(['dinner1'])
  expect(followVotes(invite(dishes(3, 0)), menu, false)).toBe(menu)
  const confirmed = { status: 'confirmed', confirmed_items: [{ id: 'dinner1' }] } as Partial<DishInvite>
  expect(followVotes(invite([], confirmed), menu, true)).toEqual(['dinner1'])

  expect(hasRoomFor('lunch10', voted, menu)).toBe(false)
  expect(hasRoomFor('dinner1', voted, menu)).toBe(true)
})

test('a dish that names no meal is one of every meal', () => {
  const voted = invite([...dishes(10, 1, 'lunch'), ...dishes(1, 1)])
  expect(rankDishes(voted).map(({ dishes }) => dishes.length)).toEqual([11, 1])
  const lunch = followVotes(voted, [], false).filter(id => id !== '0')
  expect(hasRoomFor('0', voted, lunch)).toBe(false)
  expect(mealsWithoutDish(voted, lunch)).toEqual(['晚餐'])
  expect(mealsWithoutDish(voted, ['0'])).toEqual([])
})
