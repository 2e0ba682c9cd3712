import { useRouter } from 'expo-router'
import { useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import type { CategoryGroups, MergedIngredient } from '../../domain/ingredientMerging'
import { parseLocalPlanDate } from '../../domain/planDates'
import type { Plan } from '../../domain/records'
import { showAlert } from '../../frame/alerts'
import { useLanguage } from '../../frame/LanguageProvider'
import { askBeforeLoss } from '../../frame/questions'
import { failureText } from '../../frame/texts/failureText'
import { useGoBack } from '../../frame/useGoBack'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { useToday } from '../../frame/useToday'
import { getPlanWeek } from '../planWeeks'
import { mergePlanIngredients } from '../shopping/planIngredients'
import { describeAdditions, listDayShopping } from '../shopping/planShopping'

/** What can be done with the day on the screen. */
export function usePlanActions(
  plan: Plan | null | undefined,
  ingredients: CategoryGroups<MergedIngredient>,
  isRecorded: boolean,
) {
  const router = useRouter()
  const { t, resolvedLanguage: language } = useLanguage()
  const database = useDatabase()
  const { plans, recipes, shoppingItems, pantryItems } = database
  const today = useToday()
  const { run } = useOneAtATime()
  const [writing, setWriting] = useState<'record' | 'delete'>()

  /** One write at a time; what goes wrong is said, and the screen stays as it was. */
  const write = (kind: 'record' | 'delete' | undefined, work: () => Promise<void>) =>
    run(async () => {
      setWriting(kind)
      await work().catch(error => showAlert(t('common.error'), failureText(t, error)))
      setWriting(undefined)
    })

  const leave = useGoBack('/(tabs)/plan')

  function viewRecords(date: string) {
    // The diary opens the day's sheet whenever `open` changes, also for the same day.
    router.dismissTo({ pathname: '/(tabs)/record', params: { date, open: String(Date.now()) } })
  }

  function recordDay() {
    if (!plan) return
    const { id, date } = plan
    if (isRecorded) return viewRecords(date)
    const record = () =>
      write('record', async () => {
        // A day without dishes leaves nothing in the diary.
        if ((await database.recordPlan(id)) === 0)
          return showAlert(t('common.notice'), t('plan.noIngredients'))
        showAlert(t('plan.recordSuccessTitle'), t('plan.recordTodaySuccess'), [
          { text: t('common.later'), style: 'cancel' },
          { text: t('plan.viewRecord'), onPress: () => viewRecords(date) },
        ])
      })
    if (date <= today) return void record()
    // Whoever takes the button for another would have to delete each dish from the diary.
    showAlert(t('plan.recordToday'), t('plan.recordAhead'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.confirm'), onPress: () => void record() },
    ])
  }

  function addToShopping() {
    if (!plan) return
    const { id, date } = plan
    if (Object.keys(ingredients).length === 0) {
      showAlert(t('common.notice'), t('plan.noIngredients'))
      return
    }
    const add = (mode: 'append' | 'replace') =>
      write(undefined, async () => {
        const week = getPlanWeek(0, parseLocalPlanDate(date), plans)
        const weekMeals = week.plans.map(({ mealPlans }) => mealPlans)
        const weekIngredients = mergePlanIngredients(weekMeals, recipes, language)
        const shopping = { ingredients, weekIngredients, shoppingItems, pantryItems, language }
        const added = listDayShopping(mode, id, week, shopping)
        const { additions, enlarged } = added
        const isLonger = additions.length > 0 || enlarged.length > 0
        if (mode === 'replace') await database.replaceShoppingItemsForPlan(id, additions, enlarged)
        else if (isLonger) await database.addShoppingItemsBatch(additions, enlarged)
        showAlert(t(isLonger ? 'common.success' : 'common.notice'), describeAdditions(added, t))
      })
    showAlert(t('plan.addToShoppingTitle'), t('plan.addToShoppingMessage'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('plan.shoppingAppend'), onPress: () => void add('append') },
      { text: t('plan.shoppingReplace'), onPress: () => void add('replace') },
    ])
  }

  async function remove() {
    if (!plan) return
    const { id, date } = plan
    if (!(await askBeforeLoss(t, t('plan.deleteTitle'), t('plan.deleteConfirm', date)))) return
    await write('delete', async () => {
      await database.deletePlan(id)
      router.dismissTo('/(tabs)/plan')
    })
  }

  return {
    isRecording: writing === 'record',
    isDeleting: writing === 'delete',
    leave,
    edit: () => plan && router.navigate(`/(modals)/AddPlan?editId=${encodeURIComponent(plan.id)}`),
    openRecipe: (recipeId: number) => {
      const from = plan ? `&fromPlanId=${encodeURIComponent(plan.id)}` : ''
      router.navigate(`/(modals)/RecipeDetail?id=${recipeId}${from}`)
    },
    recordDay,
    addToShopping,
    remove,
  }
}
