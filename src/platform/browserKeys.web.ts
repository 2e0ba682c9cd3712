const CHOICES = ['checkbox', 'radio', 'switch', 'tab', 'menuitem']

/** What people who use no mouse expect beyond the toolkit's keys: the space bar chooses, and arrows lead through menus. */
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
  })
  document.addEventListener('click', standOnTarget, true)
}

/** A click that a key has made lies nowhere, but menus open where they were asked for. */
function standOnTarget(event: MouseEvent) {
  if (event.detail > 0) return
  const { x, y, width, height } = (event.target as Element).getBoundingClientRect()
  Object.defineProperties(event, { pageX: { value: x + width / 2 }, pageY: { value: y + height / 2 } })
}
