import { getBackendBaseUrl } from './backEndAddress'
import { cacheDirectory, writeFile } from './files.web'
import { countPdfPages } from './printedPages'
import type { PrintedPdf } from './printing'
import { PRINTER_UNREACHABLE } from './printingFailures'
import { randomUUID } from './random'

export type { PrintedPdf }

/** A browser prints only to paper or where its user says, so the back end does it. The page names its paper itself. */
export async function printToPdf(html: string): Promise<PrintedPdf> {
  const printed = await askPrinter(html)
  const uri = `${cacheDirectory()}${randomUUID()}.pdf`
  await writeFile(uri, printed)
  return { uri, pageCount: (await countPdfPages(uri)) ?? 0 }
}

async function askPrinter(html: string): Promise<Blob> {
  const unreachable = () => new Error(PRINTER_UNREACHABLE)
  // Of a page that is being watched, the browser keeps every text that it sends; not so a blob.
  const body = new Blob([html], { type: 'text/html; charset=utf-8' })
  const response = await fetch(`${getBackendBaseUrl()}/api/prints`, { method: 'POST', body }).catch(() =>
    Promise.reject(unreachable()),
  )
  if (response.ok) return response.blob().catch(() => Promise.reject(unreachable()))
  const { detail } = await response.json().catch(() => ({}))
  // Only the back end gives its reasons. What stands before it is heard while it is away.
  if (!detail) throw unreachable()
  throw new Error(detail.code ?? detail.message ?? detail)
}

const FRAME = 'printed-page'

/** Not every browser tells when the dialog has closed: nothing waits for that. */
export async function openPrintDialog(html: string, title: string): Promise<void> {
  document.getElementById(FRAME)?.remove()
  const frame = document.createElement('iframe')
  frame.id = FRAME
  // The page may ask for the dialog, and nothing else.
  frame.setAttribute('sandbox', 'allow-same-origin allow-modals')
  frame.style.cssText = 'position:fixed;width:0;height:0;border:0;visibility:hidden'
  frame.srcdoc = html
  const loaded = new Promise(resolve => {
    frame.onload = resolve
  })
  document.body.append(frame)
  await loaded
  const page = frame.contentWindow as Window
  // The file is named after the outermost page.
  const { document: outermost } = window.top ?? window
  const { title: own } = outermost
  outermost.title = title
  const tidyUp = () => {
    outermost.title = own
    frame.remove()
  }
  page.addEventListener('afterprint', tidyUp, { once: true })
  page.print()
}
