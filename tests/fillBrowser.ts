import { readdir, readFile } from 'node:fs/promises'
import { join, relative } from 'node:path'
import Sqlite from 'libsql'
import type { Page } from 'playwright-core'
import type { TestPhone } from '../src/platform/testPhone.node'
import { RELEASE_UPDATE_SEEN_KEY } from '../src/shell/prompts/releaseUpdateSeen'
import { FEATURE_SHOWCASE_ITEMS, FEATURE_SHOWCASE_STATE_KEY } from '../src/shell/prompts/showcaseSessions'

/** The values of a phone whose user knows all that a start may tell. */
export const PROMPTS_SEEN: readonly [key: string, value: string][] = [
  [
    FEATURE_SHOWCASE_STATE_KEY,
    JSON.stringify({ coreTourDone: true, seenFeatureIds: FEATURE_SHOWCASE_ITEMS.map(({ id }) => id) }),
  ],
  [RELEASE_UPDATE_SEEN_KEY, '1'],
  ['cloud_backup_guest_remind_after_v1', '2999-01-01T00:00:00.000Z'],
]

/** Gives a browser what a test phone holds, before the app starts there for the first time. */
export async function fillBrowser(page: Page, address: string, phone: TestPhone): Promise<void> {
  const databases = await readDatabases(join(phone.folder, 'databases'))
  databases.set('ExpoSQLiteStorage', await keyValueDatabase(phone))
  const files = await Promise.all([
    ...(await readFolder(join(phone.folder, 'documents'), 'documents/')).entries(),
    ...[...databases].map(([name, content], place) => pooledDatabase(place, name, content)),
    // The browser's database engine makes its pool of six files only when there is none.
    ...Array.from({ length: 6 - databases.size }, (_, place) =>
      pooledDatabase(6 + place, '', Buffer.alloc(0)),
    ),
  ])

  // Any file of the same address will do: the app must not run yet.
  await page.goto(`${address}/pictureWorker.js`)
  await Promise.all(
    files.map(([path, content]) => page.evaluate(storeFile, [path, content.toString('base64')] as const)),
  )
  await page.evaluate(
    secrets => {
      for (const [name, value] of secrets) localStorage.setItem(`secret:${name}`, value)
    },
    [...phone.secrets],
  )
}

/** What was written last lies in logs beside the files until it is moved into them. */
async function readDatabases(folder: string): Promise<Map<string, Buffer>> {
  const found = new Map<string, Buffer>()
  for (const name of (await readdir(folder)).filter(name => name.endsWith('.db'))) {
    const path = join(folder, name)
    const database = new Sqlite(path)
    database.exec('PRAGMA wal_checkpoint(TRUNCATE)')
    database.close()
    found.set(name, await readFile(path))
  }
  return found
}

async function readFolder(folder: string, prefix: string): Promise<Map<string, Buffer>> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true })
  const found = new Map<string, Buffer>()
  for (const entry of entries.filter(entry => entry.isFile())) {
    const path = join(entry.parentPath, entry.name)
    found.set(prefix + relative(folder, path), await readFile(path))
  }
  return found
}

/** The database in which the browser side of key-value storage keeps its values. */
async function keyValueDatabase({ folder, values }: TestPhone): Promise<Buffer> {
  const path = join(folder, 'key-values.db')
  const database = new Sqlite(path)
  database.exec(
    'DROP TABLE IF EXISTS storage; CREATE TABLE storage (key TEXT PRIMARY KEY NOT NULL, value TEXT)',
  )
  database.exec('PRAGMA user_version = 1')
  const insert = database.prepare('INSERT INTO storage VALUES (?, ?)')
  for (const entry of values) insert.run(entry)
  database.close()
  return readFile(path)
}

// The browser's database engine keeps its databases in files of any name. Each begins with a block that says
// the database's path, a flag and a digest of both.
const HEADER_SIZE = 4096
const PATH_SIZE = 512
const MAIN_DATABASE = 0x100

function pooledDatabase(place: number, name: string, content: Buffer): [string, Buffer] {
  const header = Buffer.alloc(HEADER_SIZE)
  if (name) {
    header.write(`/${name}`)
    header.writeUInt32BE(MAIN_DATABASE, PATH_SIZE)
  }
  const [first, second] = name ? digest(header.subarray(0, PATH_SIZE + 4)) : [0xfecc5f80, 0xaccec037]
  header.writeUInt32LE(first, PATH_SIZE + 4)
  header.writeUInt32LE(second, PATH_SIZE + 8)
  return [`expo-sqlite/prepared${place}`, Buffer.concat([header, content])]
}

function digest(header: Buffer): [number, number] {
  let first = 0xdeadbeef
  let second = 0x41c6ce57
  for (const value of header) {
    first = Math.imul(first ^ value, 2654435761)
    second = Math.imul(second ^ value, 1597334677)
  }
  first = Math.imul(first ^ (first >>> 16), 2246822507) ^ Math.imul(second ^ (second >>> 13), 3266489909)
  second = Math.imul(second ^ (second >>> 16), 2246822507) ^ Math.imul(first ^ (first >>> 13), 3266489909)
  return [first >>> 0, second >>> 0]
}

/** Runs in the browser. */
async function storeFile([path, base64]: readonly [string, string]): Promise<void> {
  const names = path.split('/')
  const name = names.pop() as string
  let folder = await navigator.storage.getDirectory()
  for (const part of names) folder = await folder.getDirectoryHandle(part, { create: true })
  const writer = await (await folder.getFileHandle(name, { create: true })).createWritable()
  await writer.write(Uint8Array.from(atob(base64), letter => letter.charCodeAt(0)))
  await writer.close()
}
