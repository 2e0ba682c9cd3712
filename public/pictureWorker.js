// Answers /documents/… and /cache/… from the files that the app keeps in the browser, so that any image
// element can show a stored picture; and shows the notifications that the app plans.

self.addEventListener('install', () => self.skipWaiting())
self.addEventListener('activate', event => event.waitUntil(self.clients.claim()))
self.addEventListener('message', () => self.clients.claim())

self.addEventListener('fetch', event => {
  const { origin, pathname } = new URL(event.request.url)
  if (origin === self.location.origin && /^\/(documents|cache)\//.test(pathname)) {
    event.respondWith(storedFile(pathname))
  }
})

async function storedFile(pathname) {
  try {
    const names = pathname.slice(1).split('/').map(decodeURIComponent)
    const fileName = names.pop()
    let folder = await navigator.storage.getDirectory()
    for (const name of names) folder = await folder.getDirectoryHandle(name)
    const file = await (await folder.getFileHandle(fileName)).getFile()
    // Opened by itself, a picture in SVG may bring scripts: they must not run as the app's own.
    const headers = { 'Cache-Control': 'no-cache', 'Content-Security-Policy': 'sandbox' }
    return new Response(file, { headers })
  } catch {
    return new Response(null, { status: 404 })
  }
}

self.addEventListener('notificationclick', event => {
  event.notification.close()
  event.waitUntil(backToTheApp(event.notification))
})

async function backToTheApp({ tag, data }) {
  const windows = await self.clients.matchAll({ type: 'window' })
  for (const window of windows) window.postMessage({ tappedNotification: { id: tag, data } })
  await (windows[0] ? windows[0].focus() : self.clients.openWindow('/'))
}
