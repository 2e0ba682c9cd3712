import { useEffect, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { useLanguage } from '../../frame/LanguageProvider'
import { subscribeAppActive } from '../../platform/appState'
import {
  type MealReminderPreferences,
  readMealReminderPreferences,
  subscribeMealReminderPreferences,
} from './mealReminderPreferences'
import { syncMealReminders } from './mealReminders'

/** Keeps the planned reminders in step with plans, diary, meal times, preferences and language. */
export function MealReminderCoordinator() {
  const { plans, cookRecords, mealSettings, isLoading, failures } = useDatabase()
  const { resolvedLanguage } = useLanguage()
  const [preferences, setPreferences] = useState<MealReminderPreferences | null>(null)

  useEffect(() => {
    let isCurrent = true
    async function reload() {
      const stored = await readMealReminderPreferences(mealSettings)
      if (isCurrent) setPreferences(stored)
    }
    void reload()
    const stopListening = subscribeMealReminderPreferences(setPreferences)
    // The user may come back from the system settings with another permission. What is read is a new record
    // each time, equal or not, and so leads to a new sync.
    const stopWatching = subscribeAppActive(active => {
      if (active) void reload()
    })
    return () => {
      isCurrent = false
      stopListening()
      stopWatching()
    }
  }, [mealSettings])

  // Plans that couldn't be read are not gone: their reminders stay.
  const isUnread = isLoading || !!failures.plans
  useEffect(() => {
    if (isUnread || !preferences) return
    syncMealReminders(plans, mealSettings, preferences, resolvedLanguage, cookRecords).catch(reason =>
      console.error('Meal reminders not planned:', reason),
    )
  }, [isUnread, plans, cookRecords, mealSettings, preferences, resolvedLanguage])
  return null
}
