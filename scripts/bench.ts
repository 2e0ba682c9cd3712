/**
 * Measures the app against a large kitchen: `npm run bench`. Figures depend on the machine; what counts is
 * how those of one run compare.
 */

async function bench(): Promise<void> {
  const { createViteServer } = await import('vitest/node')
  // The store is loaded as in the tests, with the Node sides of the platform modules.
  const loader = await createViteServer({
    configFile: 'vitest.config.mts',
    appType: 'custom',
    server: { middlewareMode: true, ws: false, watch: null },
  })
  try {
    const store = (await loader.ssrLoadModule('/scripts/benchStore.ts')) as typeof import('./benchStore')
    console.table(await store.measureStore())
  } finally {
    await loader.close()
  }
}

void bench()
