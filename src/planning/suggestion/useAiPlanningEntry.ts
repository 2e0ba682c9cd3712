import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { isAiEntryEnabled, useAiEntryEnabled } from '../../frame/aiEntryPreference'
import { haptics } from '../../frame/haptics'
import { trackPlanTabEvent } from '../planTabEvents'

export type AiPlanningEntry = ReturnType<typeof useAiPlanningEntry>

/** Whether the Plan tab offers to suggest meals, and whether it does so now. */
export function useAiPlanningEntry() {
  const isOffered = useAiEntryEnabled()
  const [isOpen, setIsOpen] = useState(false)
  if (isOpen && !isOffered) setIsOpen(false)
  // The window lies over everything: it must not hide a screen that a notification opens.
  useFocusEffect(useCallback(() => () => setIsOpen(false), []))

  return {
    isOffered,
    isOpen,
    open(source: 'header' | 'empty') {
      if (!isOffered || !isAiEntryEnabled()) return
      haptics.light()
      trackPlanTabEvent('plan_ai_modal_open', { source })
      setIsOpen(true)
    },
    close: () => setIsOpen(false),
  }
}
