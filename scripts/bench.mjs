// @ts-check
// npm run bench: measures the app against a large kitchen. Figures depend on the machine; what counts is how
// those of one run compare.
import { installPackages } from './project.mjs'

await installPackages()
const { createViteServer } = await import('vitest/node')
// The store is loaded as in the tests, with the Node sides of the platform modules.
const loader = await createViteServer({
  configFile: 'vitest.config.mts',
  appType: 'custom',
  server: { middlewareMode: true, ws: false, watch: null },
})
try {
  const { measureStore } = await loader.ssrLoadModule('/scripts/benchStore.ts')
  console.table(await measureStore())
} finally {
  await loader.close()
}
