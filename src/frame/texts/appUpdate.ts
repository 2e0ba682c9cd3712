import type { Texts } from './text'

export const appUpdateTexts = {
  'appUpdate.availableTitle': { zh: '发现新版本', en: 'Update available' },
  'appUpdate.availableMessage': {
    zh: '新版本 v{0} 已发布，是否前往 App Store 更新？',
    en: 'Version v{0} is available. Open the App Store to update?',
  },
  'appUpdate.later': { zh: '稍后再说', en: 'Not now' },
  'appUpdate.updateNow': { zh: '立即更新', en: 'Update now' },
} satisfies Texts
