import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { formatLocalPlanDate, getPlanWeekday } from '../../domain/planDates'
import { showAlert } from '../../frame/alerts'
import { haptics } from '../../frame/haptics'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { failureText } from '../../frame/texts/failureText'
import { useLeaveGuard } from '../../frame/useLeaveGuard'
import { offerRemindersOnceClosed } from '../reminders/firstPlanOffer'
import { createDayEditor, hasUnsavedMeals, unopenedDay, withEveryMeal } from './dayEditing'

/** The day on the screen: the first one and whichever is chosen, or that of the plan with the given id. */
export function useDayEditor(editId: string | undefined, firstDate: string | undefined) {
  const router = useRouter()
  const { t, resolvedLanguage } = useLanguage()
  const database = useDatabase()
  const { mealSettings } = database
  const [day, show] = useState(() => unopenedDay(readFirstDate(firstDate)))
  const [editor] = useState(() => createDayEditor(day, { editId, store: database, show }))
  const isUnsaved = hasUnsavedMeals(day)

  useFocusEffect(
    useCallback(() => {
      void editor.open(readFirstDate(firstDate))
    }, [editor, firstDate]),
  )

  const mayDiscard = (message: string, confirm: string) =>
    askBeforeLoss(t, t('plan.unsavedExitTitle'), message, confirm)

  useLeaveGuard(isUnsaved || day.phase === 'saving', async leave => {
    if (day.phase === 'saving') return
    if (await mayDiscard(t('plan.unsavedExitMessage'), t('plan.unsavedExitConfirm'))) leave()
  })

  async function chooseDate(date: string) {
    if (date === day.date) return
    // A plan that is being edited takes its meals along to the other date.
    const keepsMeals = !!editId || !isUnsaved
    if (keepsMeals || (await mayDiscard(t('plan.unsavedDayMessage'), t('plan.unsavedDayConfirm'))))
      await editor.chooseDate(date)
  }

  const mayReplace = () =>
    askBeforeLoss(
      t,
      t('plan.replaceDayTitle'),
      t('plan.replaceDayMessage', day.date),
      t('plan.replaceDayConfirm'),
    )

  async function save() {
    try {
      const saved = await editor.save({ mealSettings, mayReplace })
      if (!saved) return
      haptics.success()
      const close = () => {
        // The week in which the day can be seen.
        router.dismissTo({ pathname: '/(tabs)/plan', params: { date: day.date, open: String(Date.now()) } })
        if (saved.isFirstPlan) offerRemindersOnceClosed(resolvedLanguage, mealSettings)
      }
      showAlert(t('common.success'), t('plan.saved'), [{ text: t('common.confirm'), onPress: close }])
    } catch (error) {
      console.error('Save plan error:', error)
      haptics.error()
      showAlert(t('plan.saveFailed'), failureText(t, error), [{ text: t('common.confirm') }])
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

/** Today, unless an address names another day. */
function readFirstDate(date: string | undefined): string {
  return date && getPlanWeekday(date) ? date : formatLocalPlanDate(new Date())
}
