import { useFocusEffect, useRouter } from 'expo-router'
import { useCallback, useState } from 'react'
import { formatLocalPlanDate } from '../../domain/planDates'
import { haptics } from '../../frame/haptics'
import { trackPlanTabEvent } from '../planTabEvents'
import type { PlanWeek } from '../planWeeks'
import { useCollectingInvites } from './useCollectingInvites'

/** The ways from the Plan tab to a new invite and to those that were made. */
export function useDishInviteEntry(week: PlanWeek, weekOffset: number, today: Date) {
  const router = useRouter()
  const [isHistoryOpen, setIsHistoryOpen] = useState(false)
  const { count, recount } = useCollectingInvites()
  // The sheet lies over everything: it must not hide a screen that a notification opens.
  useFocusEffect(useCallback(() => () => setIsHistoryOpen(false), []))

  return {
    handleOpenDishInvite(source: 'header' | 'empty') {
      haptics.light()
      trackPlanTabEvent('plan_dish_invite_open', { source, week_offset: weekOffset })
      const days = week.dates.map(formatLocalPlanDate)
      const date = days.find(day => day === formatLocalPlanDate(today)) ?? days[0]
      router.navigate({ pathname: '/(modals)/DishInviteCreate', params: { date } })
    },

    isHistoryOpen,
    showDishInviteHistory() {
      haptics.light()
      trackPlanTabEvent('plan_dish_invite_history_open', { source: 'status_entry' })
      setIsHistoryOpen(true)
    },
    hideDishInviteHistory: () => setIsHistoryOpen(false),

    collectingCount: count,
    onInviteChanged: () => void recount(),
  }
}
