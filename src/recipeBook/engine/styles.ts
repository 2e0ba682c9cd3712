/**
 * Brings inline styles and classes to their wanted state by comparing first and writing only
 * differences. A style text is parsed through one shared scratch declaration, and the result is
 * remembered per element under a weak key, so a repeated text isn't parsed again and a dropped
 * element isn't kept alive.
 */
type Properties = Map<string, { value: string; priority: string }>

const applied = new WeakMap<HTMLElement, { source: string; properties: Properties }>()
let scratch: CSSStyleDeclaration | undefined

/**
 * Makes the inline style of an element equal to a style text, touching only what differs: the browser keeps the
 * drawn layers of elements whose styles it needn't read anew.
 */
export function applyElementStyle(element: HTMLElement, source: string): void {
  let known = applied.get(element)
  if (known?.source !== source) {
    known = { source, properties: parse(source, element.ownerDocument) }
    applied.set(element, known)
  }
  const { style } = element
  // Backwards, because a removal shifts the properties behind it down by one.
  for (let index = style.length - 1; index >= 0; index--) {
    const name = style.item(index)
    if (!known.properties.has(name)) style.removeProperty(name)
  }
  // Compared even when the text is unchanged, since other code may have set a property in between,
  // such as `display`.
  for (const [name, { value, priority }] of known.properties) {
    if (style.getPropertyValue(name) !== value || style.getPropertyPriority(name) !== priority) {
      style.setProperty(name, value, priority)
    }
  }
}

function parse(source: string, document: Document): Properties {
  scratch ??= document.createElement('div').style
  // The browser splits shorthands and normalises values here, so they compare with what the
  // element's own style reports.
  scratch.cssText = source
  const properties: Properties = new Map()
  for (const name of scratch) {
    properties.set(name, {
      value: scratch.getPropertyValue(name),
      priority: scratch.getPropertyPriority(name),
    })
  }
  return properties
}

export function setElementStyleProperty(element: HTMLElement, key: string, value: string): void {
  if (element.style.getPropertyValue(key) !== value) element.style.setProperty(key, value)
}

export function setElementClass(element: HTMLElement, name: string, enabled: boolean): void {
  if (element.classList.contains(name) !== enabled) element.classList.toggle(name, enabled)
}
