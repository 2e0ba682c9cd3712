import type { Texts } from './text'

export const appUpdateTexts = {
  'appUpdate.availableTitle': { zh: '', en: '' },
  'appUpdate.availableMessage': {
    zh: '新版本 v{0} 已发布，是否前往 App Store 更新？',
    en: 'Version v{0} is available. Open the App Store to update?',
  },
  'appUpdate.later': { zh: '', en: '' },
  'appUpdate.updateNow': { zh: '', en: '' },
} satisfies Texts
