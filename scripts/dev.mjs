// @ts-check
// npm run dev: the browser app reloads with every change; its back end runs beside it.
import { spawn } from 'node:child_process'
import { createInterface } from 'node:readline'
import { endWith, HOME, installPackages } from './project.mjs'

await installPackages()
const backEnd = spawn(process.execPath, ['--import', 'tsx', '--watch', 'server/main.ts'], {
  cwd: HOME,
  stdio: ['ignore', 'pipe', 'inherit'],
})
let started = false
for await (const line of createInterface({ input: backEnd.stdout })) {
  const address = /open at (\S+)/.exec(line)?.[1]
  if (!address || started) console.log(line)
  else startApp(address)
}

function startApp(/** @type {string} */ address) {
  started = true
  const expo = spawn(process.execPath, ['node_modules/expo/bin/cli', 'start', '--web', '--localhost'], {
    cwd: HOME,
    stdio: 'inherit',
    env: { ...process.env, EXPO_PUBLIC_BACKEND_URL: address, EXPO_NO_TELEMETRY: '1' },
  })
  endWith(expo)
  process.on('exit', () => backEnd.kill())
}
