/*
 * Draws a recipe as an SVG string. Words in its name and ingredients choose up to three FOODS, and
 * the name alone decides between bowl and plate. Ground, vessel and pieces are joined in that
 * order, because SVG paints later shapes over earlier ones.
 */
import type { BookletRecipe } from '../../../booklets/recipes'
import { createChance } from './chance'
import { FOODS } from './foods'
import { heap } from './heap'
import { lighter, lit, writeGradients } from './light'
import { bowl, plate } from './vessels'

const GROUNDS = ['#e6d8c3', '#d9c7ac', '#dcd7c6', '#e3cdb9', '#cfd3c4']
const VESSELS = ['#f7f2e8', '#eef0ea', '#e4ebe6', '#f3e6d3']

/** The dish as an SVG of 1000 × 909. */
export function drawDish(recipe: BookletRecipe): string {
  const chance = createChance(recipe.id)
  const text = `${recipe.name} ${recipe.ingredients.join(' ')}`
  // Foods in the dish's name move to the front and ties keep the order of FOODS, so the cut to
  // three drops mere ingredients first.
  const foods = FOODS.filter(({ words }) => words.test(text))
    .sort((a, b) => Number(b.words.test(recipe.name)) - Number(a.words.test(recipe.name)))
    .slice(0, 3)
  const liquid = /汤|羹|粥|糊|泥|饮|茶|汁|奶|水|酱/.test(recipe.name)
  const vessel = chance.pick(VESSELS)
  const places = heap(chance, { count: liquid ? 12 : 34, reach: 215, size: 105 })
  // With three foods, 34 pieces are shared out 12, 11 and 11. Without any, the index is NaN and
  // the vessel stays empty.
  const drawing = [
    `<rect width="1000" height="909" fill="${lit(chance.pick(GROUNDS))}"/>`,
    liquid ? bowl(vessel, lighter(foods[0]?.colour ?? '#e9d8b4', 0.25)) : plate(vessel),
    ...places.map((place, at) => foods[at % foods.length]?.piece(place, chance) ?? ''),
  ].join('')
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 909"><defs><radialGradient id="shadow"><stop offset=".86" stop-color="#2e120c" stop-opacity=".34"/><stop offset="1" stop-color="#2e120c" stop-opacity="0"/></radialGradient>${writeGradients(drawing)}</defs>${drawing}</svg>`
}
