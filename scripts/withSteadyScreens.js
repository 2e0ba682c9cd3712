// @ts-check
// Android starts an app's screens anew, and half-filled forms with them, after each change that they don't claim to
// follow by themselves. A folded phone and a split screen are claimed already; this adds another text size. Another
// display size ("density") has to stay out: React Native would go on showing the texts that it has drawn before.
const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins')

module.exports = function withSteadyScreens(/** @type {import('expo/config').ExpoConfig} */ config) {
  return withAndroidManifest(config, project => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults)
    activity['android:configChanges'] += '|fontScale'
    return project
  })
}
