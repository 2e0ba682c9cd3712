import { defineConfig } from 'vitest/config'
import rules from '../vitest.config.mjs'

const hourInShanghai = new Date().toLocaleString('en', {
  timeZone: 'Asia/Shanghai',
  hour: 'numeric',
  hourCycle: 'h23',
})

export default defineConfig({
  resolve: rules.resolve,
  test: {
    root: `${import.meta.dirname}/..`,
    // A walk of your own: JOURNEYS=.quorvel/look.journey.ts npx vitest run --config tests/vitest.config.mts
    include: [process.env.JOURNEYS || 'tests/**/*.journey.ts'],
    setupFiles: ['tests/closeApps.ts'],
    // The browser and the tests agree on the day, far from UTC so that a mix-up shows. It doesn't end on the way.
    env: { TZ: hourInShanghai === '23' ? 'America/New_York' : 'Asia/Shanghai' },
    // Each file has a browser of its own, which needs more than one core.
    maxWorkers: '50%',
    testTimeout: 180_000,
    hookTimeout: 60_000,
    // A busy machine takes a while to start the app.
    expect: { poll: { timeout: 10_000 } },
  },
})
