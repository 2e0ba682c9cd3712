// @ts-check
// npm run check: what can be known in seconds.
import { formatAndLint, imports, nodeTests, runChecks, types } from './checks.mjs'
import { installPackages } from './project.mjs'

await installPackages()
await runChecks([imports, formatAndLint], [types], [nodeTests])
