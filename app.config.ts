import type { ExpoConfig } from 'expo/config'

const config: ExpoConfig = {
  name: 'Quorvel',
  slug: 'quorvel',
  version: '1.0.0',
  scheme: 'quorvelapp',
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  platforms: ['android', 'web'],
  android: {
    package: 'com.quorvelapp',
    versionCode: 1,
    softwareKeyboardLayoutMode: 'resize',
  },
  web: { bundler: 'metro', output: 'single' },
  plugins: [
    ['expo-router', { root: './src/routes' }],
    'expo-sqlite',
    'expo-secure-store',
    'expo-notifications',
    'expo-image-picker',
    'expo-localization',
  ],
  experiments: { reactCompiler: true, typedRoutes: false },
}

export default config
