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
  let phase: 'gone' | 'coming' | 'open' | 'leaving' = 'gone'

  function follow() {
    if (wanted && phase === 'gone') {
      phase = 'coming'
      host.present()
    } else if (!wanted && phase === 'open') {
      phase = 'leaving'
      host.dismiss()
    }
  }

  return {
    want(visible: boolean) {
      wanted = visible
      follow()
    },
    /** By the back key or a touch beside the sheet. */
    closeForUser() {
      isUserClosing = phase === 'coming'
      if (phase === 'open') host.dismiss()
    },
    /** The owner itself goes away, and the host takes the sheet down. */
    abandon() {
      wanted = false
    },
    hasCome() {
      if (phase !== 'coming') return
      phase = 'open'
      if (wanted && isUserClosing) host.dismiss()
      else follow()
      isUserClosing = false
    },
    hasGone() {
      const closedByUser = wanted && phase !== 'leaving'
      phase = 'gone'
      if (closedByUser) host.closedByUser()
      else follow()
    },
  }
}
