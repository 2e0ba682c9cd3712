import type { CloudBackupItem } from '../backend/cloudBackupApi'
import type { ResolvedLanguage } from '../frame/languageChoice'

const LOCALES = { en: 'en-US', zh: 'zh-CN', 'zh-Hant': 'zh-TW' }

/** When a backup was made, in the reader's language. */
export const formatBackupTime = (
  { uploaded_at, created_at }: CloudBackupItem,
  language: ResolvedLanguage,
): string => new Date(uploaded_at || created_at).toLocaleString(LOCALES[language])

/** Short, for a line that says more: "7/10, 08:15". */
export const formatShortTime = (time: Date, language: ResolvedLanguage): string =>
  time.toLocaleString(LOCALES[language], {
    month: 'numeric',
    day: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  })
