import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { type Faults, spoilFile } from './faults'
import { createFeatures, type FeatureOptions, type Features } from './features'
import { ApiError, checkOrigin, createRouter, sendError, sendJson } from './http'
import { createWebApp } from './webApp/webApp'

export interface ServerOptions extends FeatureOptions {
  /** The browser build; without one only the API is served. */
  webFolder?: string
  /** 0, the default, takes any free port. */
  port?: number
  host?: string
  /** What tests have go wrong. */
  faults?: Faults
}

export interface RunningServer extends Pick<Features, 'loseTasks' | 'storeBackupPackage'> {
  /** For example "http://127.0.0.1:8420", without a "/" at its end. */
  address: string
  /** The address at which this machine, and no other, reads and answers messages to support. */
  answerPage: string
  close(): Promise<void>
}

/** The server's own; every other address is one of the app's screens or files. */
const SERVER_PATHS = /^\/((api|support|quorvelapp-landing|recipe|invite|\.well-known)\/|order-preview$)/

/** What pages of this machine's own development server ask for by a script. */
const ASKED_FROM_PAGES = /^\/(api|quorvelapp-landing\/curated-recipes)\//

/** Starts the back end. Fails with the code EADDRINUSE when the port is taken. */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { webFolder, port = 0, host = '127.0.0.1', faults } = options
  const features = await createFeatures(options)
  const findRoute = createRouter(features.routes)
  const showWebApp = webFolder ? createWebApp(webFolder) : null

  async function answerCall(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (ASKED_FROM_PAGES.test(url.pathname)) checkOrigin(request, response)
    if (request.method === 'OPTIONS') return sendJson(response, 204, undefined)
    const fault = faults?.take(request.method ?? '', url.pathname)
    await fault?.meanwhile?.()
    if (fault?.cut === 'before') return request.socket.destroy()
    if (fault?.status) {
      const { status, code, retryAfterSeconds: patience } = fault
      throw new ApiError(status, '服务器暂时出了点问题', {
        code,
        headers: patience === undefined ? {} : { 'Retry-After': String(patience) },
      })
    }
    if (fault?.file) spoilFile(response, fault.file)
    const { handler, pathValues } = findRoute(request.method, url.pathname)
    const gone = new AbortController()
    response.once('close', () => gone.abort())
    const call = { request, response, query: url.searchParams, signal: gone.signal }
    const answer = await handler(call, ...pathValues)
    if (fault?.cut === 'after') return request.socket.destroy()
    if (!response.headersSent) sendJson(response, 200, answer)
  }

  const limits = {
    // A slow line needs many minutes for one large picture.
    requestTimeout: 60 * 60_000,
    // The address of a week's share card names every dish and ingredient.
    maxHeaderSize: 256 * 1024,
  }
  const server = createServer(limits, async (request, response) => {
    try {
      const url = new URL(request.url ?? '/', 'http://server')
      if (showWebApp && !SERVER_PATHS.test(url.pathname)) await showWebApp(request, response, url.pathname)
      else await answerCall(request, response, url)
    } catch (error) {
      sendError(response, error)
    }
  })

  try {
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject).listen(port, host, resolve)
    })
  } catch (error) {
    features.stop()
    features.closeStore()
    throw error
  }
  features.resumeTasks()

  const { port: takenPort } = server.address() as AddressInfo
  // "Every address of this machine" is none that a browser could open. The usual one shows the kitchen that was there
  // before: browsers keep one for each address.
  const name = ['0.0.0.0', '::'].includes(host) ? '127.0.0.1' : host
  const address = `http://${name.includes(':') ? `[${name}]` : name}:${takenPort}`
  let closed: Promise<void> | undefined
  return {
    address,
    answerPage: address + features.answerPath,
    loseTasks: features.loseTasks,
    storeBackupPackage: features.storeBackupPackage,
    close() {
      closed ??= new Promise<void>(resolve => {
        features.stop()
        server.close(() => resolve())
        server.closeAllConnections()
      }).then(features.closeStore)
      return closed
    },
  }
}
