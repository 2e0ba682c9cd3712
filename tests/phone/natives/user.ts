// What a person in front of the phone sees and does.
import { isAtRest } from './scheduler'
import { ageOf, type Props, screen, send, stateOf, type ViewState } from './views'

/** All that can be seen or heard, one text after another. */
export const shownText = () => screen.nodes.map(textOf).join('\n')

function textOf(node: object): string {
  const { props, children } = stateOf(node)
  if (isHidden(props)) return ''
  return props.text ?? children.map(textOf).filter(Boolean).join('\n')
}

/** The addresses of all pictures. */
export const shownPictures = () => screen.nodes.flatMap(picturesIn)

const picturesIn = (node: object): string[] => {
  const { props, children } = stateOf(node)
  return [...(props.source ?? []).map(({ uri }) => uri), ...children.flatMap(picturesIn)]
}

const isHidden = (props: Props) => props.importantForAccessibility === 'no-hide-descendants'

/** The view of this name that lies on top: its label for screen readers, its text or, in an empty field, its hint. */
function find(name: string, nodes = screen.nodes): ViewState | undefined {
  for (const node of nodes.toReversed()) {
    const state = stateOf(node)
    const { view, props, children } = state
    if (view.name === 'RCTRawText' || isHidden(props)) continue
    const inner = find(name, children)
    if (inner) return inner
    if ([props.accessibilityLabel, props.placeholder, textOf(node)].includes(name)) return state
  }
}

/**
 * People need a moment to see what they touch, and the app relies on it. On a busy machine, time alone wouldn't tell
 * what the app has done in it.
 */
const FRAMES_TO_SEE = 20

/** A short touch. Tells whether a control took it: there may be none yet, or something that keeps touches from it. */
export function touch(name: string): boolean {
  const state = find(name)
  if (!state || ageOf(state) < FRAMES_TO_SEE || !isAtRest()) return false
  const { tag } = state.view
  const point = { target: tag, identifier: 0, pageX: 1, pageY: 1, locationX: 1, locationY: 1, force: 1 }
  const touches = [{ ...point, timestamp: Date.now() }]
  send(state, 'topTouchStart', { ...touches[0], touches, changedTouches: touches })
  const isTaken = !!screen.touched && stateOf(screen.touched).props.accessible === true
  send(state, 'topTouchEnd', { ...touches[0], touches: [], changedTouches: touches })
  return isTaken
}

/** Types a text in place of the one that is in the field. Tells whether there is such a field. */
export function write(name: string, text: string): boolean {
  const state = find(name)
  if (state?.view.name !== 'AndroidTextInput') return false
  send(state, 'topFocus')
  send(state, 'topChange', { text, eventCount: 1 })
  send(state, 'topEndEditing', { text })
  send(state, 'topBlur')
  return true
}
