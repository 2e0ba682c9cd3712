/*
 * Checks which recipe a confirmed dish stands for, by planning the same invite twice: first
 * without a stored share link, then with one. That link alone marks the phone where the invite was
 * made.
 */
import { expect, test } from 'vitest'
import { getPlanByDate, insertPlan } from '../../data/planRows'
import { insertRecipe } from '../../data/recipeRows'
import { testRecipe } from '../../domain/testRecipes'
import { storage } from '../../platform/storage'
import type { DishInvite } from '../dishInvite'
import { applyItemsToLocalPlan } from './applyMenu'

test('another phone of the account plans the dishes that guests chose, not those that have their ids there', async () => {
  const [soup, noodles] = [await insertRecipe(testRecipe('汤')), await insertRecipe(testRecipe('面'))]
  const dish = (name: string, source_recipe_id: number) => ({
    name,
    source_recipe_id,
    category: '',
    meal_type: '',
  })
  // The ids are crossed: 面 carries the soup's id and 鱼 that of the noodles, so matching by name
  // and by id give different plans.
  const invite = {
    id: 'invite',
    local_plan_id: 'dish-invite:standalone:2026-07-10:dinner:1',
    meal_date: '2026-07-10',
    meal_type: 'dinner',
    confirmed_items: [dish('面', soup), dish('鱼', noodles)],
  } as DishInvite
  const save = async (...plan: Parameters<typeof insertPlan>) => {
    await insertPlan(...plan)
    return true
  }
  const plan = async () => {
    await applyItemsToLocalPlan(invite, { addPlan: save, updatePlan: save })
    return (await getPlanByDate('2026-07-10'))?.mealPlans.dinner?.recipes
  }
  // 鱼 has no recipe here and gets its id negated.
  expect(await plan()).toMatchObject([
    { id: noodles, name: '面' },
    { id: -noodles, name: '鱼' },
  ])

  // Where it was made, the recipes have got other names since.
  await storage.setItem('dish_invite_share_url_v1:invite', 'https://kitchen.example/invite/1')
  // Now a match by id outranks one by name.
  expect(await plan()).toMatchObject([
    { id: soup, name: '汤' },
    { id: noodles, name: '面' },
  ])
})
