import { defineConfig } from 'vitest/config'

export default defineConfig({
  // The platform modules offer a Node side for the tests beside the phone's and the browser's.
  resolve: { extensions: ['.node.ts', '.web.ts', '.ts', '.tsx', '.mjs', '.js', '.json'] },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'server/**/*.test.ts', 'booklets/**/*.test.ts'],
    // A busy machine takes its time.
    testTimeout: 30_000,
    expect: { poll: { timeout: 10_000 } },
  },
})
