import { buildExtras } from '../platform/buildExtras'

/**
 * What is fixed when the app is built. Each value comes from the member of its name under "extra" in
 * app.config.ts or, without one there, from the build's environment. The environment's names must stand here
 * in full: the bundler writes their values in their place. Where the back end answers, getBackendBaseUrl() tells.
 */
export const settings = {
  /** EXPO_PUBLIC_BACKEND_BEARER: sent with every call to a back end that asks its apps for one. */
  get backendBearer(): string {
    return extraText('backendBearer') || process.env.EXPO_PUBLIC_BACKEND_BEARER || ''
  },

  /** EXPO_PUBLIC_MAKER_URL: the web host with the maker's own pages, when it is another one than the back end. */
  get makerUrl(): string {
    return extraText('makerUrl') || process.env.EXPO_PUBLIC_MAKER_URL || ''
  },

  /** EXPO_PUBLIC_CURATED_CATALOG_URL: another catalog of curated recipes than the one of this release. */
  get curatedCatalogUrl(): string {
    return extraText('curatedCatalogUrl') || process.env.EXPO_PUBLIC_CURATED_CATALOG_URL || ''
  },

  /** EXPO_PUBLIC_PUSH_PROJECT_ID: the app's project at Expo's push service; without one nothing is pushed to phones. */
  get pushProjectId(): string {
    return extraText('pushProjectId') || process.env.EXPO_PUBLIC_PUSH_PROJECT_ID || ''
  },

  /** EXPO_PUBLIC_STORE_URL: the app store that is asked for the newest version; none is asked without it. */
  get storeUrl(): string {
    return extraText('storeUrl') || process.env.EXPO_PUBLIC_STORE_URL || ''
  },

  /** EXPO_PUBLIC_STORE_APP_ID: the app's number in that store. */
  get storeAppId(): string {
    return extraText('storeAppId') || process.env.EXPO_PUBLIC_STORE_APP_ID || ''
  },

  /** EXPO_PUBLIC_STORE_PAGE_URL: the app's page there, for when the store doesn't name it. */
  get storePageUrl(): string {
    return extraText('storePageUrl') || process.env.EXPO_PUBLIC_STORE_PAGE_URL || ''
  },

  /** EXPO_PUBLIC_ANDROID_UPDATE_MANIFEST_URL: describes the newest package; the app offers no updates without it. */
  get androidUpdateManifestUrl(): string {
    const url = extraText('androidUpdateManifestUrl') || process.env.EXPO_PUBLIC_ANDROID_UPDATE_MANIFEST_URL
    return url?.startsWith('https://') ? url : ''
  },

  /** EXPO_PUBLIC_CLOUD_BACKUP_ONBOARDING: "off" keeps the app from offering cloud backup by itself. */
  get offersCloudBackup(): boolean {
    const value = buildExtras().cloudBackupOnboarding ?? process.env.EXPO_PUBLIC_CLOUD_BACKUP_ONBOARDING
    return !['0', 'false', 'off'].includes(String(value).trim().toLowerCase())
  },

  /** EXPO_PUBLIC_LOG_AI_REQUESTS: "1" writes every request to the language model to the console. */
  get logAiRequests(): boolean {
    return process.env.EXPO_PUBLIC_LOG_AI_REQUESTS === '1'
  },
}

function extraText(name: string): string | undefined {
  const value = buildExtras()[name]
  return typeof value === 'string' ? value : undefined
}
