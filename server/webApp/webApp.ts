import { createReadStream } from 'node:fs'
import { readFile, stat } from 'node:fs/promises'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, sep } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'

const CONTENT_TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
}

/** The types that compression makes much smaller. */
const SHRINKS = /^text|json|svg|wasm|otf|ttf/

const phoneFrame = new URL('./phoneFrame.js', import.meta.url)

/** Serves the browser build; addresses of the app's own screens all get its one page. */
export function createWebApp(folder: string) {
  const compress = createCompression()
  return async (request: IncomingMessage, response: ServerResponse, path: string) => {
    if (request.method !== 'GET' && request.method !== 'HEAD')
      return sendText(response, 405, 'Method not allowed')
    const name = fileName(path)
    if (name === null) return sendText(response, 400, 'Malformed address')
    if (!extname(name) || name === `${sep}index.html`) return sendPage(response, folder)

    const file = join(folder, name)
    const found = await stat(file).catch(() => null)
    if (!found?.isFile()) return sendText(response, 404, 'Not found')
    // Weak ("W/"), since the file and its compressed form share it.
    const tag = `W/"${found.size.toString(36)}-${found.mtimeMs.toString(36)}"`
    const type = CONTENT_TYPES[extname(name).toLowerCase()] ?? 'application/octet-stream'
    const headers = {
      'Content-Type': type,
      // Names under this folder carry a digest of their content.
      'Cache-Control': path.startsWith('/_expo/static/') ? 'public, max-age=31536000, immutable' : 'no-cache',
      'X-Content-Type-Options': 'nosniff',
      ETag: tag,
      Vary: 'Accept-Encoding',
    }
    if (request.headers['if-none-match'] === tag) return response.writeHead(304, headers).end()
    // Every browser takes this form, and most take others only by https.
    if (SHRINKS.test(type) && /\bgzip\b/.test(String(request.headers['accept-encoding']))) {
      const content = await compress(file, tag)
      response.writeHead(200, { ...headers, 'Content-Encoding': 'gzip', 'Content-Length': content.length })
      return response.end(content)
    }
    response.writeHead(200, { ...headers, 'Content-Length': found.size })
    if (request.method === 'HEAD') return response.end()
    createReadStream(file)
      .on('error', () => response.destroy())
      .pipe(response)
  }
}

/** Compresses a file once, however many ask for it at the same time, and again when another one has its place. */
function createCompression() {
  const compressed = new Map<string, Promise<Buffer>>()
  return (file: string, tag: string): Promise<Buffer> => {
    const key = `${file} ${tag}`
    const known = compressed.get(key)
    if (known) return known
    const content = readFile(file).then(promisify(gzip))
    compressed.set(key, content)
    content.catch(() => compressed.delete(key))
    return content
  }
}

/** The path as a name inside the served folder; null when it is no proper address. */
function fileName(path: string) {
  try {
    const decoded = decodeURIComponent(path)
    return decoded.includes('\0') ? null : normalize(`/${decoded}`)
  } catch {
    return null
  }
}

async function sendPage(response: ServerResponse, folder: string) {
  const page = await readFile(join(folder, 'index.html'), 'utf8').catch(() => null)
  if (page === null) return sendText(response, 503, 'The browser app has not been built yet.')
  // A function, since "$" has a meaning in a replacement text.
  const script = `<head><script>${await readFile(phoneFrame, 'utf8')}</script>`
  response.writeHead(200, { 'Content-Type': CONTENT_TYPES['.html'], 'Cache-Control': 'no-cache' })
  response.end(page.replace('<head>', () => script))
}

function sendText(response: ServerResponse, status: number, text: string) {
  response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8' }).end(text)
}
