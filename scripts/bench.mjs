// @ts-check
// npm run bench: measures the app against a large kitchen and against web pages made to hold it up. Figures depend
// on the machine; what counts is how those of one run compare.
import { buildWebApp, giveUp, installPackages } from './project.mjs'

await installPackages()
const { ok, output } = await buildWebApp()
if (!ok) giveUp(`${output}\nThe browser app could not be built.`)
const { createViteServer } = await import('vitest/node')
// The store is loaded as in the tests, with the Node sides of the platform modules.
const openLoader = () =>
  createViteServer({
    configFile: 'vitest.config.mts',
    appType: 'custom',
    server: { middlewareMode: true, ws: false, watch: null },
  })
/**
 * A store stays with the phone that it was first opened on.
 * @param {string} file
 * @param {string} measure
 */
async function measureWithNewStore(file, measure) {
  const loader = await openLoader()
  try {
    console.table(await (await loader.ssrLoadModule(file))[measure]())
  } finally {
    await loader.close()
  }
}
const loader = await openLoader()
try {
  const { measureStore } = await loader.ssrLoadModule('/scripts/benchStore.ts')
  const { measurePages } = await loader.ssrLoadModule('/scripts/benchPages.ts')
  console.table(await measurePages())
  const { figures, smallKitchen } = await measureStore()
  console.table(figures)
  const { measureBackup } = await loader.ssrLoadModule('/scripts/benchBackup.ts')
  console.table(await measureBackup())
  // The browser opens the libraries that the store has just been measured with.
  const { measureBrowser } = await loader.ssrLoadModule('/scripts/benchBrowser.ts')
  console.table(await measureBrowser(smallKitchen))
  await measureWithNewStore('/scripts/benchShareLink.ts', 'measureShareLink')
  await measureWithNewStore('/scripts/benchPdfCookbook.ts', 'measurePdfCookbook')
  const { measureGuestPage } = await loader.ssrLoadModule('/scripts/benchGuestPage.ts')
  console.table(await measureGuestPage())
  const { measureRecipeBook } = await loader.ssrLoadModule('/scripts/benchRecipeBook.ts')
  console.table(await measureRecipeBook())
} finally {
  await loader.close()
}
