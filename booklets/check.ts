/**
 * Says what is wrong with the curated recipes, a line each: `npx tsx booklets/check.ts` looks at all of them,
 * `npx tsx booklets/check.ts seasonal/spring drinks` at a group and a pack.
 */
import { type BookletRecipe, readBookletRecipes, readBooklets } from './recipes'
import { repeatsAmong } from './rules/repeats'
import { doubtsOf, faultsOf } from './rules/rules'

const wanted = process.argv.slice(2).map(path => path.replace(/^booklets\/|\.yaml$|\/$/g, ''))
const isWanted = ({ pack, group }: BookletRecipe) =>
  wanted.length === 0 || wanted.includes(pack) || wanted.includes(`${pack}/${group}`)

const recipes = readBooklets().flatMap(({ id }) => readBookletRecipes(id))
const repeats = [...repeatsAmong(recipes)]

let faults = 0
let doubts = 0
for (const recipe of recipes.filter(isWanted)) {
  const say = (text: string) =>
    console.log(`booklets/${recipe.pack}/${recipe.group}.yaml ${recipe.id} ${recipe.name}: ${text}`)
  const toMend = [...faultsOf(recipe), ...repeats.flatMap(([one, text]) => (one === recipe ? [text] : []))]
  const toLookAt = doubtsOf(recipe)
  for (const text of toMend) say(text)
  for (const text of toLookAt) say(`perhaps: ${text}`)
  faults += toMend.length
  doubts += toLookAt.length
}
console.log(`${recipes.filter(isWanted).length} recipes: ${faults} to mend, ${doubts} to look at.`)
if (faults) process.exitCode = 1
