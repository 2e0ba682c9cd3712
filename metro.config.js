const { readFileSync } = require('node:fs')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The browser's SQLite engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')
// The tests and the back end run on Node and are never part of the app.
// Packages have folders of the same names, so only those of this folder are meant.
const here = __dirname.replace(/[^\w/]/g, '\\$&')
config.resolver.blockList = [/\.test\.tsx?$/, new RegExp(`^${here}/(server|tests|dist|\\.quorvel)/`)]
// Build-time settings and the app's version are written into the code, so others need other code than is cached.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
const appConfig = readFileSync(`${__dirname}/app.config.ts`, 'utf8')
config.cacheVersion = JSON.stringify([settings.sort(), appConfig])

module.exports = config
