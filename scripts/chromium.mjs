// @ts-check
import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'
import { run } from './project.mjs'

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** The browser for journeys and for printing: CHROMIUM_PATH names it, or it lies on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH
  /** @type {string[]} */
  const places = (process.env.PATH ?? '').split(delimiter)
  return places.flatMap(place => NAMES.map(name => join(place, name))).find(isProgram)
}

/** On Debian, as root, a missing browser is installed, with fonts for Chinese texts and emoji. */
export async function findOrInstallChromium() {
  if (!findChromium() && process.getuid?.() === 0) {
    const packages = 'chromium fonts-noto-cjk fonts-noto-color-emoji'
    await run(`apt-get update && apt-get install -y --no-install-recommends ${packages}`, {
      quiet: true,
      env: { DEBIAN_FRONTEND: 'noninteractive' },
    })
  }
  return findChromium()
}

/** @param {string} path */
function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}
