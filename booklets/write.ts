/** Writes what the app carries of the curated recipes: run `npx tsx booklets/write.ts` after changing one. */
import { mkdirSync, writeFileSync } from 'node:fs'
import { run } from '../scripts/project.mjs'
import type { BundledPack } from '../src/curated/packs/bundledPacks'
import { appData } from './appData'
import { nutritionData } from './nutrition'
import { readBookletRecipes, readBooklets } from './recipes'

const folder = new URL('../src/curated/packs/', import.meta.url)
mkdirSync(new URL('data/', folder), { recursive: true })
const packs: BundledPack[] = []
for (const booklet of readBooklets().filter(({ builtIn }) => builtIn)) {
  const { recipes, ...pack } = appData(booklet, readBookletRecipes(booklet.id))
  packs.push(pack)
  writeFileSync(new URL(`data/${booklet.id}.json`, folder), JSON.stringify(recipes))
  console.log(`${booklet.title}: ${recipes.length} recipes`)
}
// The app lists its booklets before anybody opens one.
writeFileSync(new URL('packs.json', folder), JSON.stringify(packs))
writeFileSync(
  new URL('../src/curated/nutrition/nutrition.json', import.meta.url),
  JSON.stringify(nutritionData()),
)
void run('biome format --write src/curated/packs src/curated/nutrition')
