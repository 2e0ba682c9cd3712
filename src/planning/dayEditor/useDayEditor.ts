import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { formatLocalPlanDate } from '../../domain/planDates'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { useLeaveGuard } from '../../frame/useLeaveGuard'
import { offerRemindersOnceClosed } from '../reminders/firstPlanOffer'
import { createDayEditor, hasUnsavedMeals, unopenedDay, withEveryMeal } from './dayEditing'

const readToday = () => formatLocalPlanDate(new Date())

/** The day on the screen: today's and whichever is chosen, or that of the plan with the given id. */
export function useDayEditor(editId: string | undefined) {
  const router = useRouter()
  const { t, resolvedLanguage } = useLanguage()
  const database = useDatabase()
  const { mealSettings } = database
  const [day, show] = useState(() => unopenedDay(readToday()))
  const [editor] = useState(() => createDayEditor(day, { editId, store: database, show }))
  const isUnsaved = hasUnsavedMeals(day)

  useFocusEffect(
    useCallback(() => {
      void editor.open(readToday())
    }, [editor]),
  )

  useLeaveGuard(isUnsaved || day.phase === 'saving', leave => {
    if (day.phase === 'saving') return
    showAlert(t('plan.unsavedExitTitle'), t('plan.unsavedExitMessage'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('plan.unsavedExitConfirm'), style: 'destructive', onPress: leave },
    ])
  })

  function chooseDate(date: string) {
    if (date === day.date) return
    const choose = () => void editor.chooseDate(date)
    // A plan that is being edited takes its meals along to the other date.
    if (editId || !isUnsaved) return choose()
    showAlert(t('plan.unsavedExitTitle'), t('plan.unsavedDayMessage'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('plan.unsavedDayConfirm'), style: 'destructive', onPress: choose },
    ])
  }

  const mayReplace = () =>
    new Promise<boolean>(answer =>
      showAlert(t('plan.replaceDayTitle'), t('plan.replaceDayMessage', day.date), [
        { text: t('common.cancel'), style: 'cancel', onPress: () => answer(false) },
        { text: t('plan.replaceDayConfirm'), style: 'destructive', onPress: () => answer(true) },
      ]),
    )

  async function save() {
    try {
      const saved = await editor.save({ mealSettings, mayReplace })
      if (!saved) return
      haptics.success()
      const close = () => {
        router.dismissTo('/(tabs)/plan')
        if (saved.isFirstPlan) offerRemindersOnceClosed(resolvedLanguage, mealSettings)
      }
      showAlert(t('common.success'), t('plan.saved'), [{ text: t('common.confirm'), onPress: close }])
    } catch (error) {
      console.error('Save plan error:', error)
      haptics.error()
      showAlert(t('plan.saveFailed'), error instanceof Error ? error.message : String(error), [
        { text: t('common.confirm') },
      ])
    }
  }

  return {
    ...day,
    mealPlans: withEveryMeal(day.mealPlans, mealSettings),
    chooseDate,
    fillMeal: editor.fillMeal,
    retry: editor.retry,
    save,
  }
}
