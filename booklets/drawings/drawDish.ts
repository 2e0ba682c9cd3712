import type { BookletRecipe } from '../recipes'
import { createChance } from './chance'
import { readDish } from './dish'
import { writeGradients } from './light'
import { serveAs } from './menu'
import { layTable } from './table'

const SHADOW =
  '<radialGradient id="shadow"><stop offset=".84" stop-color="#2e120c" stop-opacity=".36"/><stop offset="1" stop-color="#2e120c" stop-opacity="0"/></radialGradient>'

/** An SVG of 1000 × 909, its middle at 0 0. */
const frame = (drawing: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-500 -454.5 1000 909"><defs>${SHADOW}${writeGradients(drawing)}</defs>${drawing}</svg>`

function serve(recipe: BookletRecipe): string {
  const dish = readDish(recipe)
  return serveAs(dish)(dish)
}

export const drawDish = (recipe: BookletRecipe): string =>
  // So near that a plate's rim leaves the picture: lists show it very small.
  frame(`${layTable(createChance(`table ${recipe.id}`))}<g transform="scale(1.12)">${serve(recipe)}</g>`)

/** A table full of a booklet's dishes. Shown as a band, it still has the whole middle row. */
export function drawCover(recipes: BookletRecipe[]): string {
  const chance = createChance(`cover ${recipes[0]?.pack}`)
  const places = ['-175 -420', '190 -436', '-178 424', '186 436', '-352 12', '350 -14', '4 -6']
  const served = places.map((place, at) => {
    const recipe = recipes[Math.floor(((at + chance()) / places.length) * recipes.length)] as BookletRecipe
    return `<g transform="translate(${place}) scale(.445)">${serve(recipe)}</g>`
  })
  return frame(layTable(chance) + served.join(''))
}
