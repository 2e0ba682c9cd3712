// @ts-check
// npm run bench: measures the app against a large kitchen and against web pages made to hold it up. Figures depend
// on the machine; what counts is how those of one run compare.
import { buildWebApp, giveUp, installPackages } from './project.mjs'

/** The files of bench/ that measure something by themselves. */
const MEASUREMENTS = ['pages', 'largeKitchen', 'shareLink', 'pdfCookbook', 'guestPage', 'recipeBook']

await installPackages()
const { ok, output } = await buildWebApp()
if (!ok) giveUp(`${output}\nThe browser app could not be built.`)
const { createViteServer } = await import('vitest/node')
for (const name of MEASUREMENTS) {
  // All is loaded as in the tests, with the Node sides of the platform modules, and anew for each: a store stays with
  // the phone that it was first opened on.
  const loader = await createViteServer({
    configFile: 'vitest.config.mts',
    appType: 'custom',
    server: { middlewareMode: true, ws: false, watch: null },
  })
  try {
    const { measure } = await loader.ssrLoadModule(`/scripts/bench/${name}.ts`)
    await measure()
  } finally {
    await loader.close()
  }
}
