import type { CloudBackupItem } from '../backend/cloudBackupApi'
import type { ResolvedLanguage } from '../frame/languageChoice'

const LOCALES = { en: 'en-US', zh: 'zh-CN', 'zh-Hant': 'zh-TW' }

/** When a backup was made, in the reader's language. */
export const formatBackupTime = (
  { uploaded_at, created_at }: CloudBackupItem,
  language: ResolvedLanguage,
): string => new Date(uploaded_at || created_at).toLocaleString(LOCALES[language])
