import { mkdir } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createRouter, type Routes, sendError, sendJson } from './http'
import { createWebApp } from './webApp'

export interface ServerOptions {
  /** Where the server keeps everything it knows: accounts, backups, tasks. */
  dataFolder: string
  /** The browser build; without one only the API is served. */
  webFolder?: string
  /** 0, the default, takes any free port. */
  port?: number
  host?: string
}

export interface RunningServer {
  /** For example "http://127.0.0.1:8420", without a "/" at its end. */
  address: string
  close(): Promise<void>
}

/** Starts the back end. Fails with the code EADDRINUSE when the port is taken. */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { dataFolder, webFolder, port = 0, host = '127.0.0.1' } = options
  await mkdir(dataFolder, { recursive: true })
  const routes: Routes = {
    'GET /api/health': () => ({ status: 'ok' }),
  }
  const findRoute = createRouter(routes)
  const showWebApp = webFolder ? createWebApp(webFolder) : null

  const server = createServer(async (request, response) => {
    try {
      const url = new URL(request.url ?? '/', 'http://server')
      if (url.pathname.startsWith('/api/') || !showWebApp) {
        const { handler, pathValues } = findRoute(request.method, url.pathname)
        sendJson(response, 200, await handler({ request, query: url.searchParams }, ...pathValues))
      } else {
        await showWebApp(request, response, url.pathname)
      }
    } catch (error) {
      sendError(response, error)
    }
  })
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject).listen(port, host, resolve)
  })

  let closed: Promise<void> | undefined
  return {
    address: `http://${host.includes(':') ? `[${host}]` : host}:${(server.address() as AddressInfo).port}`,
    close() {
      closed ??= new Promise(resolve => {
        server.close(() => resolve())
        server.closeAllConnections()
      })
      return closed
    },
  }
}
