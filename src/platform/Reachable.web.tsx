import { type FocusEvent, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { ReachableProps } from './Reachable'

/**
 * While it isn't reachable, keys and screen readers pass it by: what lies behind a sheet can't be pressed unseen. Then
 * they come back to where they were.
 */
export function Reachable({ isReachable, takesFocus, ...view }: ReachableProps) {
  const place = useRef<View>(null)
  const lastFocused = useRef<HTMLElement | null>(null)

  useLayoutEffect(() => {
    // On the web the toolkit's view is the element itself.
    const element = place.current as unknown as HTMLElement
    if (!isReachable || element.contains(document.activeElement)) return
    const target = lastFocused.current?.isConnected ? lastFocused.current : takesFocus && beginningOf(element)
    if (target) target.focus({ preventScroll: true })
  }, [isReachable, takesFocus])

  return (
    <View
      {...view}
      ref={place}
      {...{ inert: !isReachable }}
      onFocus={event => {
        // Windows lie elsewhere in the page, but tell those who opened them, too.
        const { currentTarget, target } = event as unknown as FocusEvent<HTMLElement, HTMLElement>
        if (currentTarget.contains(target)) lastFocused.current = target
      }}
      onBlur={event => {
        const { currentTarget, target, relatedTarget } = event as unknown as FocusEvent<HTMLElement>
        const isGivenUp = !relatedTarget && !currentTarget.inert
        if (isGivenUp && target === lastFocused.current) lastFocused.current = null
      }}
    />
  )
}

/**
 * Screen readers say the name of what gets the focus: of a dialog, a menu's first action, or what closes a picture. An
 * alert that has only one answer waits for the enter key.
 */
function beginningOf(element: HTMLElement): HTMLElement {
  const find = (what: string) => element.querySelector<HTMLElement>(what)
  const [answer, other] = element.querySelectorAll<HTMLElement>('[role=alertdialog] [role=button]')
  if (answer && !other) return answer
  const beginning = element.matches('[role=dialog]')
    ? element
    : (find('[role=menuitem], [role$=dialog]') ?? find('[role=button]') ?? element)
  if (!beginning.hasAttribute('tabindex')) beginning.tabIndex = -1
  return beginning
}
