// The command that runs the back end:  npx tsx server/main.ts
//
// It is set up in the environment or, like the app's build, in a file .env:
//
//   QUORVEL_PORT      port to begin looking for a free one at (8420)
//   QUORVEL_HOST      network address to listen on (127.0.0.1: this machine alone)
//   QUORVEL_DATA      folder for accounts, backups, tasks and messages (.quorvel/server)
//   QUORVEL_WEB       folder of the browser build (dist)
//   QUORVEL_CONTACT   your e-mail or web address, for the contact page that the app opens
//   QUORVEL_SITES     more sites that the browser app may import recipes from: "example.com example.net"
//   QUORVEL_PLAY      1 plays the sites that recipes come from, with a few pages each, instead of asking them; their
//                     addresses are in server/outsidePages/playedSites/playedSites.ts
//
// Links to invites and shared recipes bear the address by which the app reaches this server. "localhost" opens nothing
// on other phones: name an address that does, and let the server listen to it (QUORVEL_HOST=0.0.0.0):
//
//   QUORVEL_ADDRESS   http://192.168.1.20:8420, or the https address of a proxy before this server that
//                     passes on the header Host and sets X-Forwarded-Proto
//
// The browser app has its PDF cookbooks printed here, by the Chromium or Chrome on the PATH, or by the one named. For
// browsers on other machines it needs its sandbox, which it doesn't have when root starts this server:
//
//   CHROMIUM_PATH   /opt/chromium/chrome
//
// The server limits what one caller may ask for, by network address. Behind a proxy all callers have the proxy's, so
// that has to name theirs in the header X-Forwarded-For. One on this machine is believed; for one on another machine or
// in another container, name the address or network that it calls from:
//
//   QUORVEL_PROXY   172.18.0.0/16
//
// Phones hear of finished imports and of guests' answers by a push service. Without one, they see it in the app:
//
//   QUORVEL_PUSH_URL   https://exp.host/--/api/v2/push/send
//
// Backups are encrypted, and without their key none can be read. It is made at the first start and kept beside the
// data folder (.quorvel/server.backup-key), unless you set one:
//
//   QUORVEL_BACKUP_KEY   64 hexadecimal digits
//
// Phones open links to shared recipes right in the app when this server, reached by https, names the certificate that
// the app is signed with:
//
//   QUORVEL_APP_CERTIFICATE   its SHA-256 fingerprint: "AB:CD:…"
//
// Any server that speaks the common chat-completions form can answer for the language model; without one the
// answers are worked out by plain rules:
//
//   QUORVEL_AI_URL            its base address, such as http://127.0.0.1:11434/v1
//   QUORVEL_AI_MODEL          the model's name
//   QUORVEL_AI_VISION_MODEL   the model for requests with pictures, when it is another one
//   QUORVEL_AI_QUESTIONS      how many questions it answers in a day, for all who use this server (2000)
//   QUORVEL_AI_KEY            the key, when it asks for one
//
// When somebody asks to have their account deleted, this does so, with all that is kept of it:
//
//   npx tsx server/deleteAccount.ts name@example.org
import { resolve } from 'node:path'
import { BackupKeyError } from './backups/backupKey'
import { askLanguageModel } from './chat/languageModel'
import { DATA_FOLDER, HOME } from './environment'
import { createOutsideSites } from './outsidePages/outsideSites'
import { askPlayedSites } from './outsidePages/playedSites/playedSites'
import { askPublicSite } from './outsidePages/publicSites'
import { isRoot, NO_SANDBOX } from './printing/printing'
import { sendByPushService } from './pushes'
import { type ServerOptions, startServer } from './server'

const { env } = process
const isWebAddress = (setting: string) => /^https?:\/\//i.test(setting)
const lacksHttp = (name: string) =>
  `${name} is "${env[name]}", which lacks http:// or https:// at its beginning`

const host = env.QUORVEL_HOST || '127.0.0.1'
const linkAddress = (env.QUORVEL_ADDRESS ?? '').replace(/\/+$/, '')
const modelAddress = env.QUORVEL_AI_URL ?? ''
const languageModel = isWebAddress(modelAddress)
  ? {
      address: modelAddress,
      key: env.QUORVEL_AI_KEY,
      model: env.QUORVEL_AI_MODEL || 'default',
      visionModel: env.QUORVEL_AI_VISION_MODEL,
    }
  : undefined

const questionsADay = Number(env.QUORVEL_AI_QUESTIONS || 2000)
const listWords = (setting: string | undefined) => setting?.split(/[\s,]+/).filter(Boolean)

function tellWhoAnswers(): string {
  if (languageModel) {
    return env.QUORVEL_AI_MODEL
      ? `The language model is ${languageModel.model}, at ${languageModel.address}`
      : `The server at ${languageModel.address} chooses the language model; QUORVEL_AI_MODEL names one`
  }
  if (modelAddress) return `${lacksHttp('QUORVEL_AI_URL')}: plain rules answer`
  const lost = ['QUORVEL_AI_KEY', 'QUORVEL_AI_MODEL', 'QUORVEL_AI_VISION_MODEL'].find(name => env[name])
  return lost
    ? `${lost} is set, but QUORVEL_AI_URL, the address of that language model, is missing: plain rules answer`
    : 'Plain rules answer in place of a language model; README.md says how to name one'
}

/** Else guests would be the first to notice a link that leads nowhere. */
function tellWhereLinksLead(port: string): string {
  if (!isWebAddress(linkAddress)) return `${lacksHttp('QUORVEL_ADDRESS')}: links go without it`
  const links = `Links for other people begin with ${linkAddress}`
  const leadHere = host !== '127.0.0.1' && linkAddress.endsWith(`:${port}`)
  return leadHere ? links : `${links}. A proxy has to lead from there to ${host}:${port}`
}

async function main() {
  const server = await startOnFreePort(Number(env.QUORVEL_PORT || 8420), {
    host,
    dataFolder: DATA_FOLDER,
    webFolder: resolve(HOME, env.QUORVEL_WEB || 'dist'),
    sendCode: (email, code) => console.log(`Sign-in code for ${email}: ${code}`),
    answerChat: languageModel && askLanguageModel(languageModel),
    questionsADay,
    proxies: listWords(env.QUORVEL_PROXY),
    backupKey: env.QUORVEL_BACKUP_KEY,
    contact: env.QUORVEL_CONTACT,
    appCertificate: env.QUORVEL_APP_CERTIFICATE,
    sendPush: env.QUORVEL_PUSH_URL ? sendByPushService(env.QUORVEL_PUSH_URL) : undefined,
    publicAddress: isWebAddress(linkAddress) ? linkAddress : undefined,
    fetchOutside:
      env.QUORVEL_PLAY === '1'
        ? askPlayedSites
        : createOutsideSites(askPublicSite, listWords(env.QUORVEL_SITES)),
  })
  console.log(`Quorvel is open at ${server.address}`)
  if (linkAddress) console.log(tellWhereLinksLead(new URL(server.address).port))
  console.log(tellWhoAnswers())
  if (languageModel) console.log(`It answers up to ${questionsADay} questions a day (QUORVEL_AI_QUESTIONS)`)
  if (isRoot) console.log(`Started by root, ${NO_SANDBOX}`)
  console.log(`Messages from its users are answered at ${server.answerPage} (on this machine only)`)
  // SIGHUP: the terminal was closed.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) {
    process.once(signal, () => void server.close().then(() => process.exit()))
  }
}

async function startOnFreePort(port: number, options: ServerOptions) {
  for (let tries = 0; ; tries += 1) {
    try {
      return await startServer({ ...options, port: port + tries })
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE' || tries === 20) throw error
      console.log(`Port ${port + tries} is taken, trying ${port + tries + 1}.`)
    }
  }
}

main().catch(error => {
  console.error(error instanceof BackupKeyError ? error.message : error)
  process.exitCode = 1
})
