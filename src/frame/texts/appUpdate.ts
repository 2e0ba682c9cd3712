import type { Texts } from './text'

export const appUpdateTexts = {
  'appUpdate.availableTitle': { zh: '发现新版本', en: 'Update available', hant: '發現新版本' },
  'appUpdate.availableMessage': {
    zh: '新版本 v{0} 已发布，是否前往 App Store 更新？',
    en: 'Version v{0} is available. Open the App Store to update?',
    hant: '新版本 v{0} 已推出，要前往 App Store 更新嗎？',
  },
  'appUpdate.later': { zh: '稍后再说', en: 'Not now', hant: '稍後再說' },
  'appUpdate.updateNow': { zh: '立即更新', en: 'Update now' },
} satisfies Texts
