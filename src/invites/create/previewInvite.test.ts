import { expect, test } from 'vitest'
import { testRecipe } from '../../domain/testRecipes'
import { buildPreviewSelection } from './previewCandidates'
import { buildPreviewInvite, previewScript } from './previewInvite'

/**
 * Three named categories and eight blank ones make 11 dishes. Their name could end a script
 * element early if it were written out raw.
 */
const dishes = ['汤类', '自创', ' 家常菜 ', ...Array(8).fill('')].map((category, index) => ({
  id: index + 1,
  // One of them has a picture that this phone has lost.
  ...testRecipe('</script>\u2028', { category, image: index === 3 ? 'file:///gone.jpg' : undefined }),
}))

test('the guests’ page gets an invite like those of the back end, whatever the dishes are called', async () => {
  const details = {
    planId: '',
    title: '吃什么？',
    invite_note: '',
    meal_date: '2026-07-10',
    meal_type: 'dinner',
    meal_label: '晚餐',
    max_picks: 2,
    max_responses: 3,
    categories: ['主食', '家常菜', '汤类'],
    recipes: dishes,
  }
  const kitchen = { kitchen_name: '', kitchen_avatar_url: '' }
  const invite = buildPreviewInvite(details, await buildPreviewSelection(dishes, ['dinner'], true), kitchen)
  // Categories follow the order in `details`, without 主食, which no dish has; 自创, unknown there,
  // comes last.
  expect(invite).toMatchObject({
    candidate_count: 11,
    has_more: true,
    categories: ['家常菜', '汤类', '自创'],
  })
  const script = previewScript(invite)
  expect(script).not.toMatch(/[<\u2028]/)
  const page: Record<string, unknown> = {}
  new Function('window', script)(page)
  // The JSON round trip drops undefined fields, which the script can't carry either.
  expect(page.__DISH_INVITE_PREVIEW__).toEqual(JSON.parse(JSON.stringify(invite)))
})
