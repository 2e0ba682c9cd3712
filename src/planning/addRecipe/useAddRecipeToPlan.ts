import { useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { freePlanId } from '../../domain/meals'
import { buildPlanWithRecipe, formatLocalPlanDate, getDefaultPlanMealId } from '../../domain/planDates'
import type { PlanRecipeRef } from '../../domain/records'
import { useLanguage } from '../../frame/LanguageProvider'
import type { TextKey } from '../../frame/texts'
import { storingFailure } from '../../frame/texts/failureText'
import { useOneAtATime } from '../../frame/useOneAtATime'
import { offerRemindersOnceClosed } from '../reminders/firstPlanOffer'
import { listOfferedMeals, listPlannedMeals } from './recipeToPlan'

/** The sheet says "added" this long before it closes. */
const SUCCESS_SHOWS_MS = 520

export interface AddRecipeToPlanOptions {
  visible: boolean
  recipe: PlanRecipeRef | null
  /** The sheet has closed; true when it did so to open the day's plan. */
  onClose: (openedDayPlan?: boolean) => void
  /** Puts the recipe into the plan in place of the sheet; true when that was the first plan ever. */
  onSave?: (date: string, mealId: string) => Promise<boolean>
}

interface Showing {
  openedAt: Date
  /** Empty until the user has chosen one. */
  date: string
  mealId: string
  status: 'idle' | 'saving' | 'saved'
  failure: TextKey | null
}

/** Today, the meal at hand and nothing saved yet: each showing of the sheet starts with this. */
const startNow = (): Showing => ({
  openedAt: new Date(),
  date: '',
  mealId: '',
  status: 'idle',
  failure: null,
})

/** The choice of a day and a meal for a recipe, and the way from there into the plan. */
export function useAddRecipeToPlan({ visible, recipe, onClose, onSave }: AddRecipeToPlanOptions) {
  const router = useRouter()
  const { resolvedLanguage } = useLanguage()
  const { plans, mealSettings, addPlan, updatePlan } = useDatabase()
  const [wasVisible, setWasVisible] = useState(visible)
  const [isOpen, setIsOpen] = useState(visible)
  const [showing, setShowing] = useState(startNow)
  const { run } = useOneAtATime()
  const closing = useRef<ReturnType<typeof setTimeout>>(undefined)
  const afterClosing = useRef<{ planToOpen?: string; isFirstPlan?: boolean }>({})

  if (visible !== wasVisible) {
    setWasVisible(visible)
    setIsOpen(visible)
    if (visible) setShowing(startNow())
  }
  useEffect(() => () => clearTimeout(closing.current), [])
  const change = (changes: Partial<Showing>) => setShowing(shown => ({ ...shown, ...changes }))

  const { openedAt, status, failure } = showing
  const date = showing.date || formatLocalPlanDate(openedAt)
  const offeredMeals = listOfferedMeals(mealSettings)
  // The meal settings may arrive or change while the sheet is open.
  const mealId = offeredMeals.some(meal => meal.id === showing.mealId)
    ? showing.mealId
    : getDefaultPlanMealId(offeredMeals, openedAt)
  const dayPlan = plans.find(plan => plan.date === date)
  const plannedMeals = listPlannedMeals(dayPlan)
  // The plan that has just been saved has it too.
  const isAlreadyInMeal =
    status === 'idle' && !!dayPlan?.mealPlans[mealId]?.recipes.some(({ id }) => id === recipe?.id)
  const canAdd = !!recipe && !!mealId && !isAlreadyInMeal && status === 'idle'

  function save(added: PlanRecipeRef): Promise<boolean> {
    if (onSave) return onSave(date, mealId)
    const newPlanId = freePlanId(date, plans)
    const { plan, isNewPlan } = buildPlanWithRecipe({
      existingPlan: dayPlan,
      date,
      newPlanId,
      mealId,
      recipe: added,
      mealSettings,
    })
    return isNewPlan ? addPlan(plan) : updatePlan(plan)
  }

  async function add() {
    if (!recipe || !canAdd) return
    change({ status: 'saving', failure: null })
    try {
      afterClosing.current.isFirstPlan = await save(recipe)
      change({ status: 'saved' })
      closing.current = setTimeout(() => setIsOpen(false), SUCCESS_SHOWS_MS)
    } catch (error) {
      console.error('Add recipe to plan failed:', error)
      change({ status: 'idle', failure: storingFailure(error, 'recipePlan.addFailed') })
    }
  }

  function openDayPlan() {
    if (!dayPlan || plannedMeals.length === 0 || status === 'saving') return
    afterClosing.current.planToOpen = dayPlan.id
    setIsOpen(false)
  }

  function finishClosing() {
    const { planToOpen, isFirstPlan } = afterClosing.current
    afterClosing.current = {}
    if (isFirstPlan) offerRemindersOnceClosed(resolvedLanguage, mealSettings)
    if (!planToOpen) return onClose()
    onClose(true)
    router.navigate(`/(modals)/PlanDetail?id=${encodeURIComponent(planToOpen)}`)
  }

  return {
    isOpen,
    today: openedAt,
    date,
    mealId,
    offeredMeals,
    mealSettings,
    plannedMeals,
    isAlreadyInMeal,
    canAdd,
    status,
    failure,
    chooseDate: (chosen: string) => change({ date: chosen }),
    chooseMeal: (chosen: string) => change({ mealId: chosen }),
    add: () => run(add),
    openDayPlan,
    close: () => setIsOpen(false),
    finishClosing,
  }
}
