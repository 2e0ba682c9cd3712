import { openDatabaseAsync } from 'expo-sqlite'

// A page that is being reloaded keeps its lock for a moment.
const PATIENCE_MS = 1500
// A page that was left in the middle of a long read keeps its files for up to two seconds.
const FILES_KEPT_MS = 2000
const RELOADED = 'quorvel-reloaded'

const messages = {
  elsewhere: {
    zh: ['厨房已在另一个窗口打开', '请在那里继续，或关闭那个窗口，这里会自动打开。'],
    'zh-Hant': ['廚房已在另一個視窗開啟', '請在那裡繼續，或關閉那個視窗，這裡會自動開啟。'],
    en: [
      'Your kitchen is open in another window',
      'Go on there, or close that window: the app then opens here by itself.',
    ],
  },
  nowhere: {
    zh: [
      '浏览器不允许在此保存数据',
      '请使用允许保存网站数据的普通窗口，并通过 http://localhost 或 https 地址打开。',
    ],
    'zh-Hant': [
      '瀏覽器不允許在此儲存資料',
      '請使用允許儲存網站資料的一般視窗，並透過 http://localhost 或 https 位址開啟。',
    ],
    en: [
      'The browser keeps no data here',
      'Open the app in an ordinary window that may keep site data, through http://localhost or an https address.',
    ],
  },
  unopened: {
    zh: ['厨房暂时打不开', '请重新加载此页。如果仍打不开，请重启浏览器，并使用普通窗口。'],
    'zh-Hant': ['廚房暫時打不開', '請重新載入此頁。如果仍打不開，請重新啟動瀏覽器，並使用一般視窗。'],
    en: [
      'Your kitchen can’t be opened right now',
      'Reload this page. If that doesn’t help, restart the browser and use an ordinary window.',
    ],
  },
}

/**
 * The engine here has no shared memory: a write-ahead log, five times as fast, needs exclusive locking. And
 * files are slow: large pages halve the time in which thousands of recipes are read at the start, and 32 MB
 * of memory make every later reading ten times as fast.
 */
export const CONNECTION_SETTINGS =
  'PRAGMA page_size = 16384; PRAGMA locking_mode = EXCLUSIVE; PRAGMA cache_size = -32000'

let access: Promise<void> | undefined

/**
 * Done when this window may open the user's library. The browser lends the files to one window at a time:
 * a second one says so and waits until the first is closed.
 */
export function libraryAccess(): Promise<void> {
  access ??= openLibrary()
  return access
}

async function openLibrary(): Promise<void> {
  if (!mayKeepData()) {
    showMessage(messages.nowhere)
    return new Promise(() => {})
  }
  await onlyWindow()
  try {
    await Promise.all([startPictureWorker(), startDatabaseEngine()])
    sessionStorage.removeItem(RELOADED)
    // Else a browser that is short of room may clear away the whole kitchen. Whether it agrees is its own decision.
    navigator.storage.persist().catch(error => console.warn('The browser may clear the kitchen', error))
  } catch (error) {
    await startAgain(error)
  }
}

function mayKeepData(): boolean {
  try {
    return window.isSecureContext && 'serviceWorker' in navigator && !!sessionStorage
  } catch {
    // The user allows no site data: even looking at the storage fails.
    return false
  }
}

/** An engine that failed to start can't be started again in the same page. */
async function startAgain(error: unknown): Promise<never> {
  if (sessionStorage.getItem(RELOADED)) {
    console.error('libraryAccess error:', error)
    showMessage(messages.unopened)
  } else {
    sessionStorage.setItem(RELOADED, 'once')
    await new Promise(resolve => setTimeout(resolve, FILES_KEPT_MS))
    location.reload()
  }
  return new Promise(() => {})
}

async function onlyWindow(): Promise<void> {
  let message: HTMLElement | undefined
  const late = setTimeout(() => {
    message = showMessage(messages.elsewhere)
  }, PATIENCE_MS)
  await new Promise<void>((resolve, reject) => {
    // The lock is held for as long as the page lives.
    const held = () => {
      resolve()
      return new Promise(() => {})
    }
    navigator.locks.request('quorvel-library', held).catch(reject)
  })
  clearTimeout(late)
  message?.remove()
}

/** Waits until the worker that shows stored pictures serves this page. */
async function startPictureWorker(): Promise<void> {
  const { serviceWorker } = navigator
  await serviceWorker.register('/pictureWorker.js')
  const { active } = await serviceWorker.ready
  if (serviceWorker.controller) return
  await new Promise(resolve => {
    serviceWorker.addEventListener('controllerchange', resolve, { once: true })
    // After a forced reload the browser leaves a page without its worker until that claims it.
    active?.postMessage('serve this page')
  })
}

/** The first call must be alone: two that start the engine at the same time both fail. */
async function startDatabaseEngine(): Promise<void> {
  const connection = await openDatabaseAsync(':memory:')
  await connection.closeAsync()
}

function showMessage(texts: Record<'zh' | 'zh-Hant' | 'en', string[]>): HTMLElement {
  const language = navigator.language
  const shown = !language.startsWith('zh') ? 'en' : /hant|tw|hk|mo/i.test(language) ? 'zh-Hant' : 'zh'
  const [title = '', advice = ''] = texts[shown]
  const message = document.createElement('div')
  message.setAttribute('role', 'alert')
  message.style.cssText =
    'position:fixed;inset:0;z-index:9999;display:flex;flex-direction:column;justify-content:center;gap:12px;' +
    'padding:32px;text-align:center;font:16px/1.6 system-ui,sans-serif;color-scheme:light dark;' +
    'background:light-dark(#f4f1ec,#0f1115);color:light-dark(#3d3227,#f1ede6)'
  const heading = document.createElement('strong')
  heading.style.fontSize = '20px'
  heading.textContent = title
  message.append(heading, advice)
  document.body.append(message)
  return message
}
