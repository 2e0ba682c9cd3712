interface SheetHost {
  present: () => void
  dismiss: () => void
  /** The sheet has gone although it was to stay: the user closed it. */
  closedByUser: () => void
}

/**
 * Keeps the sheet on the screen in step with what its owner wants. The host loses a sheet that is dismissed
 * before it has come or presented before it has gone, so a change of mind waits for the step under way.
 */
export function createSheetPresence(host: SheetHost) {
  let wanted = false
  let isUserClosing = false
  let isDismissed = false
  let phase: 'gone' | 'coming' | 'open' | 'leaving' = 'gone'

  function dismiss() {
    isDismissed = true
    host.dismiss()
  }

  function follow() {
    if (wanted && phase === 'gone') {
      phase = 'coming'
      host.present()
    } else if (!wanted && phase === 'open') {
      phase = 'leaving'
      dismiss()
    }
  }

  function hasCome() {
    if (phase !== 'coming') return
    phase = 'open'
    if (wanted && isUserClosing) dismiss()
    else follow()
    isUserClosing = false
  }

  return {
    want(visible: boolean) {
      wanted = visible
      follow()
    },
    /** By the back key or a touch beside the sheet. */
    closeForUser() {
      isUserClosing = phase === 'coming'
      if (phase === 'open') dismiss()
    },
    /** The owner itself goes away, and the host takes the sheet down. */
    abandon() {
      wanted = false
    },
    hasCome,
    /** It rests on the screen. A phone loses a dismissal that comes before the sheet has moved at all. */
    hasStopped() {
      if (isDismissed) host.dismiss()
      else hasCome()
    },
    hasGone() {
      const closedByUser = wanted && phase !== 'leaving'
      phase = 'gone'
      isDismissed = false
      if (closedByUser) host.closedByUser()
      else follow()
    },
  }
}
