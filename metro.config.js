const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The browser's SQLite engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')
// The tests and the back end run on Node and are never part of the app.
config.resolver.blockList = [/\.test\.tsx?$/, /\/(server|tests|dist|\.quorvel)\/.*/]

module.exports = config
