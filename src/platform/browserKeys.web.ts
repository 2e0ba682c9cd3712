const CHOICES = ['checkbox', 'radio', 'switch', 'tab', 'menuitem']

/**
 * What people who use no mouse expect beyond the toolkit's keys: the space bar chooses, arrows lead through menus, and
 * the menu key opens what a resting finger does.
 */
export function listenToKeys(): void {
  document.addEventListener('keydown', event => {
    const focused = event.target as HTMLElement
    const role = focused.getAttribute('role') ?? ''
    if (event.key === ' ' && CHOICES.includes(role)) {
      event.preventDefault()
      if (!event.repeat) focused.click()
    }
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key]
    if (step && role === 'menuitem') {
      event.preventDefault()
      const actions = [...document.querySelectorAll<HTMLElement>('[role=menuitem]')]
      actions.at((actions.indexOf(focused) + step) % actions.length)?.focus()
    }
    const isMenuKey = event.key === 'ContextMenu' || (event.key === 'F10' && event.shiftKey)
    // Text fields have a menu of the browser's.
    if (isMenuKey && focused.matches('[tabindex="0"]')) {
      event.preventDefault()
      if (!event.repeat) restOn(focused)
    }
  })
  document.addEventListener('keydown', pressOnlyWhatWasMeant, true)
  document.addEventListener('click', standOnTarget, true)
}

let meant: EventTarget | null = null

/** A key that is held goes on pressing, also the answer of an alert that it has just opened. */
function pressOnlyWhatWasMeant(event: KeyboardEvent) {
  if (!event.repeat) meant = event.target
  else if (event.target !== meant && [' ', 'Enter'].includes(event.key)) event.preventDefault()
}

/** Longer than the toolkit waits before it calls a touch a long one. */
const RESTS_MS = 600

function restOn(element: HTMLElement) {
  const { x, y, width, height } = element.getBoundingClientRect()
  const place = { bubbles: true, clientX: x + width / 2, clientY: y + height / 2 }
  element.dispatchEvent(new MouseEvent('mousedown', place))
  setTimeout(() => element.dispatchEvent(new MouseEvent('mouseup', place)), RESTS_MS)
}

/** A click that a key has made lies nowhere, but menus open where they were asked for. */
function standOnTarget(event: MouseEvent) {
  if (event.detail > 0) return
  const { x, y, width, height } = (event.target as Element).getBoundingClientRect()
  Object.defineProperties(event, { pageX: { value: x + width / 2 }, pageY: { value: y + height / 2 } })
}
