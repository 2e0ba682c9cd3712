import { useState } from 'react'
import { curatedVisibility } from '../data/curatedPreferences'
import { useStoredChoice } from '../data/storedChoice'
import { haptics } from '../frame/haptics'
import type { Swipe } from '../platform/SwipeSurface'
import { trackLibraryEvent } from './libraryEvents'

/** The user's own recipes or the booklets. */
export type RecipeSource = 'mine' | 'curated'

const SWIPE_DISTANCE = 52

/** Which of the two the tab shows. The settings may take the booklets away. */
export function useRecipeSource() {
  const visibility = useStoredChoice(curatedVisibility)
  const [chosen, setChosen] = useState<RecipeSource>('mine')
  const source = visibility.showEntry ? chosen : 'mine'
  if (source !== chosen) setChosen(source)

  function switchRecipeSource(target: RecipeSource, interaction: 'tap' | 'swipe') {
    if (target === source || (target === 'curated' && !visibility.showEntry)) return
    haptics.selection()
    setChosen(target)
    trackLibraryEvent('recipes_source_switch', { source: target, interaction })
  }
  function swipe({ x }: Swipe) {
    if (Math.abs(x) >= SWIPE_DISTANCE) switchRecipeSource(x < 0 ? 'curated' : 'mine', 'swipe')
  }
  return { source, visibility, switchRecipeSource, swipe }
}
