import type { Browser } from 'playwright-core'
import { findChromium } from '../../scripts/chromium.mjs'
import { takeTurns } from '../../src/platform/takeTurns'
import { ApiError, type Routes, readBytes } from '../http'

/** Chromium breaks off at some 150 MB. */
const MOST_BYTES = 100 * 1024 * 1024
const PAGE = 'http://page.invalid/'

/**
 * Prints pages for the browser app, whose own browser gives it no file. Only what stands in the page itself is
 * printed: nothing runs, and nothing is fetched from anywhere.
 */
export function createPrinting(): Routes {
  // One page of photos takes most of a gigabyte while it is being printed.
  const inTurn = takeTurns()
  return {
    async 'POST /api/prints'({ request, response, signal }) {
      // Pages of other sites can't send this type without being asked first.
      if (!request.headers['content-type']?.startsWith('text/html')) {
        throw new ApiError(415, 'Send a page as text/html')
      }
      const page = await readBytes(request, MOST_BYTES)
      const pdf = await inTurn(() => print(page, signal))
      response.writeHead(200, {
        'Content-Type': 'application/pdf',
        'Content-Disposition': 'attachment',
        'Content-Length': pdf.length,
        'Cache-Control': 'no-store',
      })
      response.end(pdf)
    },
  }
}

async function print(content: Buffer, signal: AbortSignal): Promise<Buffer> {
  signal.throwIfAborted()
  const browser = await openBrowser()
  const close = () => void browser.close().catch(() => {})
  signal.addEventListener('abort', close)
  try {
    const context = await browser.newContext({ javaScriptEnabled: false })
    const page = await context.newPage()
    await page.route('**/*', route =>
      route.request().url() === PAGE
        ? route.fulfill({ contentType: 'text/html; charset=utf-8', body: content })
        : route.abort(),
    )
    await page.goto(PAGE, { timeout: 0 })
    return await page.pdf({ preferCSSPageSize: true, printBackground: true })
  } finally {
    signal.removeEventListener('abort', close)
    await browser.close()
  }
}

async function openBrowser(): Promise<Browser> {
  const found = findChromium()
  // On a Mac it isn't on the PATH, but has its usual place.
  const program = found ? { executablePath: found } : { channel: 'chrome' }
  // The server ends by itself, and this browser with it.
  const signals = { handleSIGINT: false, handleSIGTERM: false, handleSIGHUP: false }
  try {
    // Only now: it would keep the server from starting for a second.
    const { chromium } = await import('playwright-core')
    return await chromium.launch({ ...program, ...signals })
  } catch (error) {
    console.error('[prints] No Chromium or Chrome could be started:', error)
    throw new ApiError(501, '后端所在的电脑上没有 Chromium 或 Chrome', { code: 'PRINTER_MISSING' })
  }
}
