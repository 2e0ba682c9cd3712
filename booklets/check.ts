/**
 * Says what is wrong with the curated recipes, a line each: `npx tsx booklets/check.ts` looks at all of them,
 * `npx tsx booklets/check.ts seasonal/spring drinks` at a group and a pack.
 */
import { type BookletRecipe, readBookletRecipes, readBooklets } from './recipes'
import { dishKey, doubtsOf, faultsOf } from './rules'

const wanted = process.argv.slice(2).map(path => path.replace(/^booklets\/|\.yaml$|\/$/g, ''))
const isWanted = ({ pack, group }: BookletRecipe) =>
  wanted.length === 0 || wanted.includes(pack) || wanted.includes(`${pack}/${group}`)

const recipes = readBooklets().flatMap(({ id }) => readBookletRecipes(id))
const asked = recipes.filter(isWanted)

/** Recipes that say the same as this one somewhere. */
function* repeats(recipe: BookletRecipe): Generator<string> {
  for (const other of recipes) {
    if (other === recipe) continue
    if (other.id === recipe.id) yield `${other.name} has the same id`
    if (dishKey(other.name) === dishKey(recipe.name)) yield `${other.id} is the same dish: ${other.name}`
    if (other.about === recipe.about) yield `${other.id} has the same about`
  }
}

let faults = 0
let doubts = 0
for (const recipe of asked) {
  const where = `booklets/${recipe.pack}/${recipe.group}.yaml ${recipe.id} ${recipe.name}`
  for (const text of [...faultsOf(recipe), ...repeats(recipe)]) {
    faults++
    console.log(`${where}: ${text}`)
  }
  for (const text of doubtsOf(recipe)) {
    doubts++
    console.log(`${where}: look whether this is right: ${text}`)
  }
}
console.log(`${asked.length} recipes: ${faults} to mend, ${doubts} to look at.`)
if (faults || asked.length === 0) process.exitCode = 1
