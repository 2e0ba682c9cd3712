// @ts-check
// npm run check: what can be known in seconds.
import { formatAndLint, nodeTests, runChecks, types } from './checks.mjs'
import { installPackages } from './project.mjs'

await installPackages()
await runChecks([formatAndLint], [types], [nodeTests])
