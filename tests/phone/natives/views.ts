/** What a screen reader would know of a view, and more that the app says of it. */
export interface Props {
  text?: string
  placeholder?: string
  accessibilityLabel?: string
  accessible?: boolean
  importantForAccessibility?: string
  onLayout?: boolean
  /** Of a picture. */
  source?: { uri: string }[]
}

/** One state of a view: a change makes a new one, with the parts that stay as they are. */
export interface ViewState {
  view: { tag: number; name: string; instance: object }
  props: Props
  children: object[]
}

export const SCREEN = { width: 412, height: 915 }
export const INSETS = { top: 24, right: 0, bottom: 24, left: 0 }
/** Nothing is laid out: every view is as large as the screen. */
export const WHOLE = { x: 0, y: 0, ...SCREEN }

/** The app holds empty objects, as on a phone; what they stand for is known here alone. */
const states = new WeakMap<object, ViewState>()
export const stateOf = (node: object) => states.get(node) as ViewState

/** What the app shows now. */
export const screen = {
  nodes: [] as object[],
  /** What has taken the finger that touches the screen. */
  touched: undefined as object | undefined,
  /** How many frames have been drawn. */
  frame: 0,
}

const FRAME_MS = 16
/** The frame with which each view came. */
const firstFrames = new WeakMap<object, number>()
let handleEvent: (instance: object, name: string, event: object) => void

function keep(state: ViewState): object {
  const node = {}
  states.set(node, state)
  return node
}

const change = (node: object, children?: object[], props?: Props) =>
  keep({
    view: stateOf(node).view,
    props: { ...stateOf(node).props, ...props },
    children: children ?? [...stateOf(node).children],
  })

export const send = ({ view }: ViewState, name: string, event: object = {}) =>
  handleEvent(view.instance, name, { target: view.tag, ...event })

function layOut(node: object): void {
  const state = stateOf(node)
  const { view, props, children } = state
  if (!firstFrames.has(view)) {
    firstFrames.set(view, screen.frame)
    if (props.onLayout) setTimeout(() => send(state, 'topLayout', { layout: WHOLE }))
    if (view.name === 'RNCSafeAreaProvider')
      setTimeout(() => send(state, 'topInsetsChange', { insets: INSETS, frame: WHOLE }))
  }
  children.forEach(layOut)
}

/** For how many frames a view has been there. */
export const ageOf = ({ view }: ViewState) => screen.frame - (firstFrames.get(view) ?? screen.frame)

/** How the app asks for the place of a view. */
export const places = {
  measure: (_node: object, done: (...place: number[]) => void) =>
    done(0, 0, SCREEN.width, SCREEN.height, 0, 0),
  getBoundingClientRect: () => [0, 0, SCREEN.width, SCREEN.height],
}

export const viewManager = {
  registerEventHandler(handler: typeof handleEvent) {
    handleEvent = handler
  },
  createNode: (tag: number, name: string, _root: number, props: Props | null, instance: object) =>
    keep({ view: { tag, name, instance }, props: props ?? {}, children: [] }),
  cloneNodeWithNewChildren: (node: object, children: object[] = []) => change(node, children),
  cloneNodeWithNewProps: (node: object, props: Props) => change(node, undefined, props),
  cloneNodeWithNewChildrenAndProps: (node: object, ...rest: [object[], Props] | [Props]) =>
    rest.length === 2 ? change(node, ...rest) : change(node, [], rest[0]),
  appendChild(node: object, child: object) {
    stateOf(node).children.push(child)
    return node
  },
  createChildSet: () => [],
  appendChildToSet: (children: object[], child: object) => children.push(child),
  completeRoot(_root: number, children: object[]) {
    if (screen.nodes.length === 0) setInterval(() => screen.frame++, FRAME_MS)
    screen.nodes = children
    children.forEach(layOut)
  },
  setIsJSResponder(node: object, isHolder: boolean) {
    screen.touched = isHolder ? node : undefined
  },
  dispatchCommand() {},
}
