/** An element with its class, and what it holds: texts stay texts, whatever they look like. */
export function make<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className = '',
  ...contents: (string | Node | undefined)[]
): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag)
  if (className) element.className = className
  for (const content of contents) if (content !== undefined) element.append(content)
  return element
}

/** A button in a page. The touch ends there: the page doesn't turn. */
export function makeButton(
  className: string,
  onClick: () => void,
  ...contents: (string | Node | undefined)[]
): HTMLButtonElement {
  const button = make('button', className, ...contents)
  button.type = 'button'
  button.addEventListener('click', event => {
    event.stopPropagation()
    onClick()
  })
  return button
}

/** The place of a picture, which comes while its page is near. Styles give it its size, so no page waits for it. */
export function imageFigure(key: string, className = ''): HTMLElement {
  const image = make('img')
  image.alt = ''
  image.dataset.image = key
  return make('figure', className, image, make('span', 'image-status', '…'))
}
