/**
 * Runs in a poster's page. It tells the app how high the poster is, each time that this changes, and draws the poster
 * when the app calls `drawPoster`: no phone takes a reliable picture of a page that is higher than its screen.
 *
 * The web views of older phones know no `?.`, `replaceAll` or `matchAll`.
 */
export const POSTER_SCRIPT = `(() => {
  const WIDTH = 1080
  const HIGHEST_CANVAS = 65535
  const tell = (type, value) => window.ReactNativeWebView.postMessage(JSON.stringify({ type, value }))

  const heightOfPoster = () => {
    const poster = document.querySelector('[data-share-poster]')
    const { scrollHeight, offsetHeight } = poster
    return Math.ceil(Math.max(scrollHeight, offsetHeight, poster.getBoundingClientRect().height))
  }

  const begin = () => {
    const measure = () => heightOfPoster() > 0 && tell('height', heightOfPoster())
    measure()
    if (window.ResizeObserver) new ResizeObserver(measure).observe(document.querySelector('[data-share-poster]'))
  }
  // A phone may have shown a short page before it runs this.
  if (document.readyState === 'complete') begin()
  else addEventListener('load', begin)

  const load = (target, start) =>
    new Promise((resolve, reject) => {
      target.onload = resolve
      target.onerror = () => reject(new Error('The poster could not be drawn'))
      start()
    })

  // An image of the page's own markup, which a canvas can take.
  async function draw() {
    const page = document.documentElement
    const width = page.clientWidth
    const height = heightOfPoster()
    const image = new Image()
    await load(image, () => {
      const markup = new XMLSerializer().serializeToString(page)
      const drawing =
        '<svg xmlns="http://www.w3.org/2000/svg" width="' + width + '" height="' + height + '">' +
        '<foreignObject width="100%" height="100%">' + markup + '</foreignObject></svg>'
      image.src = 'data:image/svg+xml;charset=utf-8,' + encodeURIComponent(drawing)
    })
    const scale = Math.min(WIDTH / width, HIGHEST_CANVAS / height)
    const canvas = document.createElement('canvas')
    canvas.width = Math.round(width * scale)
    canvas.height = Math.max(1, Math.round(height * scale))
    canvas.getContext('2d').drawImage(image, 0, 0, canvas.width, canvas.height)
    const file = await new Promise(resolve => canvas.toBlob(resolve))
    const reader = new FileReader()
    await load(reader, () => reader.readAsDataURL(file))
    return reader.result.slice(reader.result.indexOf(',') + 1)
  }

  window.drawPoster = () =>
    draw().then(
      base64 => tell('picture', base64),
      error => tell('failure', String(error)),
    )
})()`
