import { mkdir } from 'node:fs/promises'
import type { IncomingMessage } from 'node:http'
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
import { type Routes, serverAddress } from './http'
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

export interface FeatureOptions {
  /** Where the server keeps everything it knows: accounts, backups, tasks. */
  dataFolder: string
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
}

export interface Features {
  routes: Routes
  /** Where this machine, and no other, reads and answers messages to support. */
  answerPath: string
  /** Goes on with the tasks that the last run of the server left unfinished. */
  resumeTasks(): void
  /** Forgets every remote task, running or done. */
  loseTasks(): void
  storeBackupPackage: CloudBackups['storePackage']
  /** Ends all that goes on by itself. Calls may still be answered. */
  stop(): void
  closeStore(): void
}

/** What one caller may ask of a language model in an hour, of each kind. Plain rules cost nothing but a moment. */
const QUESTIONS_AN_HOUR = { ofModel: 100, ofRules: 1000 }

/** Puts the server's features together, each with what it needs of the others. */
export async function createFeatures(options: FeatureOptions): Promise<Features> {
  const { dataFolder, now = Date.now } = options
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
  const routes = {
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
  }

  return {
    routes,
    answerPath: answerPage.path,
    resumeTasks: tasks.resume,
    loseTasks: tasks.loseAll,
    storeBackupPackage: backups.storePackage,
    stop() {
      tasks.stop()
      importPictures.stop()
      recipeShares.stop()
    },
    closeStore: store.close,
  }
}
