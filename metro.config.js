const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The browser's SQLite engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')
// The tests and the back end run on Node and are never part of the app.
// Packages have folders of the same names, so only those of this folder are meant.
const here = __dirname.replace(/[^\w/]/g, '\\$&')
config.resolver.blockList = [/\.test\.tsx?$/, new RegExp(`^${here}/(server|tests|dist|\\.quorvel)/`)]
// Build-time settings are written into the code, so other settings need other code than what is cached.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
