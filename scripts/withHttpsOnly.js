// @ts-check
// Newer phones let no app speak http that doesn't ask for it. Up to Android 8.1 an app has to rule it out, or a
// redirect would have a backup sent for everybody to read. Development builds may still reach this machine.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

module.exports = function withHttpsOnly(/** @type {import('expo/config').ExpoConfig} */ config) {
  return withAndroidManifest(config, project => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults)
    application['android:usesCleartextTraffic'] = 'false'
    return project
  })
}
