import { expect, test } from 'vitest'
import type { ExtractedRecipe } from './extractedRecipe'
import { bindRecipesToOwnImages } from './pictureBinding'

const NAMES = ['红烧肉', '清蒸鱼', '白切鸡']

const recipe = (name: string, sourceImageIndex?: number, image?: string): ExtractedRecipe => ({
  name,
  sourceImageIndex,
  image,
  category: '',
  tags: [],
  ingredients: [],
  steps: [],
})

/** The numbers of the bound images, counted from 1 as the model does. */
function bind(names: string[], chosen: (number | undefined)[], images: number, expected?: string[]) {
  const recipes = names.map((name, index) => recipe(name, chosen[index]))
  const addresses = Array.from({ length: images }, (_, index) => String(index + 1))
  return bindRecipesToOwnImages(recipes, addresses, expected, 'fallback').map(({ image }) => image)
}

test.each([
  ['a single choice', ['汤'], [3], 5, undefined, '3'],
  ['a choice that there is not', ['汤'], [9], 5, undefined, '1'],
  ['no images', ['汤'], [], 0, undefined, 'fallback'],
  ['the same choice twice, without names', ['汤', '面'], [2, 2], 3, undefined, '2 2'],
  ['more recipes than images', NAMES, [], 2, undefined, '1 2 1'],
  ['more recipes than images, and votes for a cover', NAMES, [2, undefined, undefined], 2, NAMES, '2 2 1'],
  ['choices that were counted without the cover', NAMES, [1, 2, 3], 4, NAMES, '2 3 4'],
  ['sound choices', NAMES, [2, 3, 4], 4, NAMES, '2 3 4'],
  ['sound choices in another order', NAMES, [4, 2, 3], 4, NAMES, '4 2 3'],
  ['doubled choices that speak for two covers', NAMES, [3, 4, 4], 7, NAMES, '3 4 5'],
  ['no choices and a cover', NAMES, [], 4, NAMES, '2 3 4'],
  ['no choices and no cover', NAMES, [], 3, NAMES, '1 2 3'],
  ['the names in reverse order', [...NAMES].reverse(), [], 4, NAMES, '4 3 2'],
  ['other names than expected', ['甲', '乙', '丙'], [], 4, NAMES, '2 3 4'],
])('%s', (_, names, chosen, images, expected, bound) => {
  expect(bind(names, chosen, images, expected).join(' ')).toBe(bound)
})

test('a recipe keeps the image that it has', () => {
  const [bound] = bindRecipesToOwnImages([recipe('汤', 1, 'own')], ['other'])
  expect(bound?.image).toBe('own')
})
