// @ts-check
// Android draws the caret, its handles and marked text in the theme's accent colour, which is a green of its own.
const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

module.exports = function withAccentColor(
  /** @type {import('expo/config').ExpoConfig} */ config,
  /** @type {{ color: string }} */ { color },
) {
  return withAndroidStyles(config, project => {
    const items = { colorAccent: color, 'android:textColorHighlight': color.replace('#', '#4d') }
    for (const [name, value] of Object.entries(items)) {
      const item = { add: true, parent: getAppThemeGroup(), name, value }
      project.modResults = assignStylesValue(project.modResults, item)
    }
    return project
  })
}
