import { useEffect, useState } from 'react'
import { useAuth } from '../backend/AuthProvider'
import { useDatabase } from '../data/DatabaseProvider'
import { useLanguage } from '../frame/LanguageProvider'
import { useTheme } from '../frame/theme/ThemeProvider'
import { createBackupSchedule } from './cloud/backupSchedule'

/** Backs up by itself while the app is open. */
export function CloudBackupCoordinator() {
  const [schedule] = useState(createBackupSchedule)
  const userId = useAuth().user?.id
  const { language } = useLanguage()
  const { theme, themeStyle } = useTheme()
  const { isLoading, recipes, plans, shoppingItems, cookRecords, pantryItems, ...settings } = useDatabase()
  const { tags, categories, mealSettings } = settings

  useEffect(() => {
    schedule.serve(userId === undefined || isLoading ? null : { userId, language, theme })
  }, [schedule, userId, isLoading, language, theme])
  useEffect(() => () => schedule.serve(null), [schedule])

  useEffect(schedule.noteData, [
    recipes,
    plans,
    shoppingItems,
    cookRecords,
    pantryItems,
    tags,
    categories,
    mealSettings,
    language,
    theme,
    themeStyle,
    userId,
    isLoading,
  ])
  return null
}
