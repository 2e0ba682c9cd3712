import { mkdir } from 'node:fs/promises'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createAccounts } from './accounts/accounts'
import { createBlobAddresses } from './backups/blobAddresses'
import { createBlobs } from './backups/blobs'
import { type BackupLimits, type CloudBackups, createCloudBackups } from './backups/cloudBackups'
import { createBookletHost } from './booklets/booklets'
import { createCallers } from './callers'
import { answerLocally } from './chat/answers/localAnswers'
import { type AnswerChat, createChat } from './chat/chat'
import { limitQuestions } from './chat/dailyQuestions'
import { sendPicturesAsData } from './chat/picturesAsData'
import { createDishInvites } from './dishInvites/dishInvites'
import { type Faults, spoilFile } from './faults'
import { ApiError, checkOrigin, createRouter, sendError, sendJson, serverAddress } from './http'
import { importCapabilities } from './imports/capabilities'
import { tellPhoneWhenDone } from './imports/completionPush'
import { createImportPictures } from './imports/importPictures'
import { createPictureReader } from './imports/pictureData'
import { createVideoTasks } from './imports/videoTasks'
import { createMakerPages } from './makerPages/makerPages'
import { createOutsidePages } from './outsidePages/outsidePages'
import { createOutsideSites, type FetchOutside } from './outsidePages/outsideSites'
import { askPublicSite } from './outsidePages/publicSites'
import { createPrinting } from './printing/printing'
import type { SendPush } from './pushes'
import { createAppLinks } from './recipeShares/appLinks'
import { createRecipeShares } from './recipeShares/recipeShares'
import { createRemoteTasks } from './remoteTasks'
import { createSigning } from './signing'
import { openStore } from './store'
import { createAnswerPage } from './support/answerPage'
import { createSupportMessages } from './support/supportMessages'
import { createUsageEvents } from './usageEvents'
import { createWebApp } from './webApp/webApp'

export interface ServerOptions {
  /** Where the server keeps everything it knows: accounts, backups, tasks. */
  dataFolder: string
  /** The browser build; without one only the API is served. */
  webFolder?: string
  /** 0, the default, takes any free port. */
  port?: number
  host?: string
  /** Brings a sign-in code to its reader. */
  sendCode: (email: string, code: string) => void
  /** Brings a notification to a phone that asked for one; without it they get none. */
  sendPush?: SendPush
  /** The address of this server in links for other people, in place of the one by which the app reaches it. */
  publicAddress?: string
  /** The language model; without one the local rules answer. */
  answerChat?: AnswerChat
  /** How many questions the language model answers in a day, for all together; any number when left out. */
  questionsADay?: number
  /** Proxies on other machines that tell for whom they call: addresses or networks, such as "172.18.0.0/16". */
  proxies?: string[]
  /** Asks the sites that recipes are imported from; in place of the real ones these can be played. */
  fetchOutside?: FetchOutside
  /** An e-mail or web address for the contact page, where people reach whoever runs this server. */
  contact?: string
  /** The SHA-256 fingerprint of the certificate that the app's package is signed with: "AB:CD:…". */
  appCertificate?: string
  /** Encrypts the backups: 64 hexadecimal digits. Without it a file beside the data folder keeps a key. */
  backupKey?: string
  backupLimits?: Partial<BackupLimits>
  /** Tests don't: none of them outlives a power failure. */
  waitsForDisk?: boolean
  now?: () => number
  faults?: Faults
}

/** What one caller may ask of a language model in an hour, of each kind. Plain rules cost nothing but a moment. */
const QUESTIONS_AN_HOUR = { ofModel: 100, ofRules: 1000 }

export interface RunningServer {
  /** For example "http://127.0.0.1:8420", without a "/" at its end. */
  address: string
  /** The address at which this machine, and no other, reads and answers messages to support. */
  answerPage: string
  /** Forgets every remote task, running or done. */
  loseTasks(): void
  storeBackupPackage: CloudBackups['storePackage']
  close(): Promise<void>
}

/** The server's own; every other address is one of the app's screens or files. */
const SERVER_PATHS = /^\/((api|support|quorvelapp-landing|recipe|invite|\.well-known)\/|order-preview$)/

/** What pages of this machine's own development server ask for by a script. */
const ASKED_FROM_PAGES = /^\/(api|quorvelapp-landing\/curated-recipes)\//

/** Starts the back end. Fails with the code EADDRINUSE when the port is taken. */
export async function startServer(options: ServerOptions): Promise<RunningServer> {
  const { dataFolder, webFolder, port = 0, host = '127.0.0.1', faults, now = Date.now } = options
  const { sendPush = async () => {}, questionsADay = Number.MAX_SAFE_INTEGER } = options
  // Other people at this machine can't read the backups.
  await mkdir(dataFolder, { recursive: true, mode: 0o700 })
  const store = openStore(dataFolder, options)
  const sign = createSigning(dataFolder)
  const callers = createCallers(now, options.proxies)
  const accounts = createAccounts({ store, sign, callers, now, sendCode: options.sendCode })
  const blobs = await createBlobs(dataFolder, { store, backupKey: options.backupKey, now })
  const addresses = createBlobAddresses(blobs, sign, now)
  const backups = createCloudBackups({
    store,
    accounts,
    blobs,
    addresses,
    limits: options.backupLimits,
    now,
  })
  const importPictures = createImportPictures(dataFolder, { store, sign, callers, now })
  const fetchOutside = options.fetchOutside ?? createOutsideSites(askPublicSite)
  const answerChat = options.answerChat
    ? sendPicturesAsData(
        limitQuestions(options.answerChat, questionsADay, { store, now }),
        createPictureReader(importPictures, fetchOutside),
      )
    : answerLocally
  const asking = {
    callers,
    questionsAnHour: options.answerChat ? QUESTIONS_AN_HOUR.ofModel : QUESTIONS_AN_HOUR.ofRules,
  }
  const chat = createChat(answerChat, asking)
  const taskKinds = [chat.tasks, createVideoTasks(answerChat, fetchOutside, asking)]
  const tasks = createRemoteTasks(
    taskKinds.map(kind => tellPhoneWhenDone(kind, sendPush)),
    { store, callers, now },
  )
  const linkAddress = (request: IncomingMessage) => options.publicAddress ?? serverAddress(request)
  const recipeShares = createRecipeShares(dataFolder, { store, sign, linkAddress, callers, now })
  const support = createSupportMessages(dataFolder, { store, callers, now })
  const answerPage = createAnswerPage(support, sign)
  const findRoute = createRouter({
    ...accounts.routes,
    ...addresses.routes,
    ...backups.routes,
    ...chat.routes,
    ...tasks.routes,
    ...createUsageEvents(store, callers),
    ...importCapabilities,
    ...importPictures.routes,
    ...createOutsidePages(fetchOutside, callers),
    ...recipeShares.routes,
    ...createDishInvites({
      store,
      accounts,
      blobs,
      addresses,
      sendPush,
      linkAddress,
      now,
    }),
    ...createAppLinks(options.appCertificate),
    ...support.routes,
    ...answerPage.routes,
    ...createMakerPages(options.contact),
    ...createBookletHost(dataFolder),
    ...createPrinting(callers),
  })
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
    importPictures.stop()
    recipeShares.stop()
    store.close()
    throw error
  }
  tasks.resume()

  const { port: takenPort } = server.address() as AddressInfo
  // "Every address of this machine" is none that a browser could open. The usual one shows the kitchen that was there
  // before: browsers keep one for each address.
  const name = ['0.0.0.0', '::'].includes(host) ? '127.0.0.1' : host
  const address = `http://${name.includes(':') ? `[${name}]` : name}:${takenPort}`
  let closed: Promise<void> | undefined
  return {
    address,
    answerPage: address + answerPage.path,
    loseTasks: tasks.loseAll,
    storeBackupPackage: backups.storePackage,
    close() {
      closed ??= new Promise<void>(resolve => {
        tasks.stop()
        importPictures.stop()
        recipeShares.stop()
        server.close(() => resolve())
        server.closeAllConnections()
      }).then(store.close)
      return closed
    },
  }
}
