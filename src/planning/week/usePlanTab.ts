import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'
import { trackActionClickEvent } from '../../backend/usageEvents'
import { useDatabase } from '../../data/DatabaseProvider'
import { parseLocalPlanDate } from '../../domain/planDates'
import { haptics } from '../../frame/haptics'
import { useToday } from '../../frame/useToday'
import { getPlanWeek } from '../planWeeks'
import type { SubTab } from './subTabs'

export function trackPlanTabEvent(action: string, params?: Record<string, unknown>): void {
  void trackActionClickEvent(action, { route: '/(tabs)/plan', params })
}

/** The week that the Plan tab shows, and the ways to another one or into its days. */
export function usePlanTab() {
  const router = useRouter()
  const { plans, refreshPlans, refreshShopping } = useDatabase()
  const today = parseLocalPlanDate(useToday())
  const [weekOffset, setWeekOffset] = useState(0)
  const [isPickingWeek, setIsPickingWeek] = useState(false)
  // What a sub-tab shows comes in from the side on which its button is.
  const [shown, setShown] = useState<{ subTab: SubTab; from: 1 | -1 }>({ subTab: 'week', from: 1 })

  useFocusEffect(
    useCallback(() => {
      void refreshPlans()
      void refreshShopping()
    }, [refreshPlans, refreshShopping]),
  )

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
    router.navigate('/(modals)/AddPlan')
  }

  return {
    today,
    weekOffset,
    week: getPlanWeek(weekOffset, today, plans),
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
