import { useSyncExternalStore } from 'react'
import { createLiveState } from '../../domain/liveState'

const onScreen = new Set<object>()
const sheets = createLiveState({ isOpen: false })
const read = () => sheets.read().isOpen

/** Called by each sheet: it is asked to come, or it has gone. */
export function noteSheet(sheet: object, isOnScreen: boolean): void {
  if (isOnScreen) onScreen.add(sheet)
  else onScreen.delete(sheet)
  if (read() !== onScreen.size > 0) sheets.change({ isOpen: !read() })
}

/**
 * Whether any sheet of the app is on the screen, from the moment it is asked to come until it has gone. What
 * comes unasked, a prompt or a shaken phone's review, waits for it: somebody may be half through a form.
 */
export const isSheetOpen = (): boolean => read()

export const useIsSheetOpen = (): boolean => useSyncExternalStore(sheets.subscribe, read, read)
