/** Writes what the app carries of the curated recipes: run `npx tsx booklets/write.ts` after changing one. */
import { mkdirSync, writeFileSync } from 'node:fs'
import { run } from '../scripts/project.mjs'
import { appData } from './appData'
import { nutritionData } from './nutrition'
import { readBookletRecipes, readBooklets } from './recipes'

const folder = new URL('../src/curated/packs/data/', import.meta.url)
mkdirSync(folder, { recursive: true })
for (const booklet of readBooklets().filter(({ builtIn }) => builtIn)) {
  const data = appData(booklet, readBookletRecipes(booklet.id))
  writeFileSync(new URL(`${booklet.id}.json`, folder), JSON.stringify(data))
  console.log(`${booklet.title}: ${data.recipeCount} recipes`)
}
writeFileSync(
  new URL('../src/curated/nutrition/nutrition.json', import.meta.url),
  JSON.stringify(nutritionData()),
)
void run('biome format --write src/curated/packs/data src/curated/nutrition')
