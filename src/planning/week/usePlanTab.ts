import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'
import { useDatabase } from '../../data/DatabaseProvider'
import { parseLocalPlanDate } from '../../domain/planDates'
import { haptics } from '../../frame/haptics'
import { useToday } from '../../frame/useToday'
import { trackPlanTabEvent } from '../planTabEvents'
import { FURTHEST_WEEK, findDayToPlan, getPlanWeek, getWeekOffset } from '../planWeeks'
import type { SubTab } from './subTabs'

/** A day whose week another screen asks to see; `open` differs each time that it asks. */
export interface WeekRequest {
  date?: string
  open?: string
}

/** The week that the Plan tab shows, and the ways to another one or into its days. */
export function usePlanTab({ date, open }: WeekRequest) {
  const router = useRouter()
  const { plans, refreshPlans, refreshShopping } = useDatabase()
  const today = parseLocalPlanDate(useToday())
  const [weekOffset, setWeekOffset] = useState(0)
  const [isPickingWeek, setIsPickingWeek] = useState(false)
  const [answered, setAnswered] = useState<string>()
  // What a sub-tab shows comes in from the side on which its button is.
  const [shown, setShown] = useState<{ subTab: SubTab; from: 1 | -1 }>({ subTab: 'week', from: 1 })

  function showWeekOf(day: string) {
    setWeekOffset(getWeekOffset(day, today) || 0)
    setShown(shown => (shown.subTab === 'week' ? shown : { subTab: 'week', from: -1 }))
  }
  const request = `${date} ${open}`
  if (request !== answered) {
    setAnswered(request)
    if (date) showWeekOf(date)
  }

  useFocusEffect(
    useCallback(() => {
      void refreshPlans()
      void refreshShopping()
    }, [refreshPlans, refreshShopping]),
  )

  const week = getPlanWeek(weekOffset, today, plans)

  function turnWeek(weeks: 1 | -1) {
    trackPlanTabEvent(weeks === 1 ? 'plan_next_week' : 'plan_prev_week')
    setWeekOffset(offset => offset + weeks)
  }

  function openWeekPicker() {
    trackPlanTabEvent('plan_week_picker_open')
    setIsPickingWeek(true)
  }

  function chooseWeek(offset: number) {
    haptics.selection()
    trackPlanTabEvent('plan_select_week', { week_offset: offset })
    setWeekOffset(offset)
    setIsPickingWeek(false)
  }

  function switchSubTab(subTab: SubTab, trigger: 'press' | 'swipe' = 'press') {
    if (subTab === shown.subTab) return
    haptics.selection()
    trackPlanTabEvent(`plan_subtab_${subTab}`, trigger === 'swipe' ? { trigger } : undefined)
    setShown({ subTab, from: subTab === 'shopping' ? 1 : -1 })
  }

  function openDay(planId: string) {
    trackPlanTabEvent('plan_open_detail', { plan_id: planId })
    router.navigate(`/(modals)/PlanDetail?id=${encodeURIComponent(planId)}`)
  }

  function planDay() {
    trackPlanTabEvent('plan_add_open')
    // The editor starts with today, which isn't in the week that the user looks at.
    const isElsewhere = weekOffset !== 0 && Math.abs(weekOffset) <= FURTHEST_WEEK
    router.navigate(isElsewhere ? `/(modals)/AddPlan?date=${findDayToPlan(week)}` : '/(modals)/AddPlan')
  }

  return {
    today,
    weekOffset,
    week,
    showWeekOf,
    isPickingWeek,
    closeWeekPicker: () => setIsPickingWeek(false),
    ...shown,
    turnWeek,
    openWeekPicker,
    chooseWeek,
    switchSubTab,
    openDay,
    planDay,
  }
}
