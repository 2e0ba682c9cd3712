// @ts-check
// npm start: the app in the browser, with its back end.
import { spawn } from 'node:child_process'
import { buildWebApp, endWith, giveUp, HOME, installPackages } from './project.mjs'

await installPackages()
const { ok, output } = await buildWebApp(() => console.log('Building the app …'))
if (!ok) giveUp(`${output}\nThe browser app could not be built.`)
endWith(spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], { cwd: HOME, stdio: 'inherit' }))
