// @ts-check
// npm test: everything, on any machine.
import { availableParallelism, totalmem } from 'node:os'
import {
  androidApp,
  androidProject,
  formatAndLint,
  imports,
  journeys,
  nodeTests,
  runChecks,
  types,
} from './checks.mjs'
import { installPackages } from './project.mjs'

await installPackages()
const onNode = [imports, formatAndLint, types, nodeTests, androidProject, androidApp]
const hasRoom = availableParallelism() >= 4 && totalmem() > 7e9
await (hasRoom ? runChecks(onNode, [journeys]) : runChecks([...onNode, journeys]))
