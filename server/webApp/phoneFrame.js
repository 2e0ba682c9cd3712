// In a window wider than a phone, the page steps aside for a phone-sized frame of the same address.
;(() => {
  const width = 412
  const height = 915
  // A phone's browser still reports the width of a desktop page here, but its screen is small.
  if (window !== window.top || Math.min(window.innerWidth, window.screen.width) <= 500) return
  // What follows in the page, the app included, is swallowed as plain text that nobody sees.
  document.write(`
    <title>Quorvel</title>
    <link rel="icon" href="/icon.svg">
    <style>
      body { margin: 0; overflow: hidden; background: #e9e4da; }
      iframe { position: fixed; top: 50%; left: 50%; width: ${width}px; height: ${height}px; border: 0; border-radius: 28px;
        box-shadow: 0 12px 48px rgb(60 45 20 / 25%); }
      @media (prefers-color-scheme: dark) { body { background: #1b1a18; } }
    </style>
    <iframe title="Quorvel" allow="clipboard-read; clipboard-write"></iframe>
    <plaintext hidden>`)
  const frame = document.querySelector('iframe')

  // The layout inside stays that of the phone; a low window only shows it smaller.
  const fitWindow = () => {
    frame.style.transform = `translate(-50%, -50%) scale(${Math.min(1, (window.innerHeight - 24) / height)})`
  }
  fitWindow()
  window.addEventListener('resize', fitWindow)

  // The address bar follows the app, so that a reload or a copied address leads to the same screen.
  frame.addEventListener('load', () => {
    const inner = frame.contentWindow
    const follow = () => window.history.replaceState(null, '', inner.location.href)
    for (const change of ['pushState', 'replaceState']) {
      const original = inner.history[change].bind(inner.history)
      inner.history[change] = (...details) => {
        original(...details)
        follow()
      }
    }
    inner.addEventListener('popstate', follow)
    follow()
  })
  frame.src = window.location.href
})()
