/*
 * Times the making of a cloud backup bundle from what the test phone holds, beside the bare file
 * work it can't do without. One capture and one build run untimed first, so the rounds that follow
 * measure a backup for which nothing has changed. Each round reads the rows and file heads,
 * captures the library anew, then builds the bundle from that capture. The variable `snapshot`
 * ties these steps together: the capture replaces it, and the build and the next round's reading
 * of heads use it. Backups of new photos are measured last, with files and a record made up for
 * them.
 */
import { createHash } from 'node:crypto'
import { open, readFile, stat, writeFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { buildIncrementalCloudBackupBundle } from '../../src/backup/cloud/buildBundle'
import { captureCurrentCloudBackupSnapshot } from '../../src/backup/cloud/captureSnapshot'
import type { LocalDataSnapshot } from '../../src/backup/payload/localDataSnapshot'
import { collectSnapshotMediaUris } from '../../src/data/snapshotMedia'
import { cacheDirectory, deleteFile, documentsDirectory } from '../../src/platform/files'
import { phone } from '../../src/platform/testPhone.node'
import { median } from './median'
import { readBare, time } from './store'

/** What is remembered of the pictures after a backup. */
const DIGESTS_KEY = 'cloud_backup_image_identity_cache_v2'
const ROUNDS = 5
const PHOTOS = 50
const PHOTO_BYTES = 3_000_000
/** The start of a file tells its type. */
const HEAD_BYTES = 12

/** The cloud backup of the library that the test phone holds, up to the point where it would be sent. */
export async function measureBackup(): Promise<void> {
  let { snapshot } = await captureCurrentCloudBackupSnapshot('system', 'system')
  // Not timed: it leaves the digests of the pictures remembered, so that no round below is a first
  // backup.
  await buildIncrementalCloudBackupBundle(snapshot)
  const readAll = async () => {
    snapshot = (await captureCurrentCloudBackupSnapshot('system', 'system')).snapshot
  }
  const unchanged: number[] = []
  const bare: number[] = []
  const readingStops: number[] = []
  const backupStops: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    bare.push((await time(readBare)) + (await time(() => readHeads(collectSnapshotMediaUris(snapshot)))))
    // The clock spans both calls of `longestStop`, so `unchanged` holds capture and build
    // together, while the stops are kept apart for each.
    const start = performance.now()
    readingStops.push(await longestStop(readAll))
    backupStops.push(await longestStop(() => buildIncrementalCloudBackupBundle(snapshot)))
    unchanged.push(performance.now() - start)
  }
  const photos = await measurePhotos(snapshot)
  // The browser is to open the library as it was.
  await deleteFile(`${documentsDirectory()}cloud_backup_media_v1`)
  // `measurePhotos` clears this before its builds, not after the last one, so what that build
  // remembered has to go here.
  phone.values.delete(DIGESTS_KEY)
  console.table({
    'unchanged backup of 5,000 recipes and their pictures': `${median(unchanged).toFixed(0)} ms`,
    'bare reading of its rows and file heads': `${median(bare).toFixed(0)} ms`,
    'backup to bare': `${(median(unchanged) / median(bare)).toFixed(2)} times`,
    'longest stop of the script, making the backup': `${median(backupStops).toFixed(0)} ms`,
    'the same, reading all lists for it': `${median(readingStops).toFixed(0)} ms`,
    'first backup of new photos to their bare digests': `${photos.toFixed(2)} times`,
  })
}

async function readHeads(uris: string[]): Promise<void> {
  for (const uri of uris) {
    await stat(fileURLToPath(uri))
    const file = await open(fileURLToPath(uri))
    await file.read(new Uint8Array(HEAD_BYTES), 0, HEAD_BYTES, 0)
    await file.close()
  }
}

/** How many times as long a backup of photos takes as to read each and work out its two digests. */
async function measurePhotos({ appSettings }: LocalDataSnapshot): Promise<number> {
  const images = Array.from({ length: PHOTOS }, (_, index) => `${cacheDirectory()}photo_${index}.jpg`)
  for (const [index, uri] of images.entries()) {
    // Each photo is filled with a byte of its own, 1 to 50, so no two share a digest. A fill is
    // cut to one byte: beyond 256 photos the contents would repeat.
    await writeFile(fileURLToPath(uri), Buffer.alloc(PHOTO_BYTES, index + 1))
  }
  const record = {
    id: 1,
    uniqueKey: '',
    date: '',
    mealType: '',
    recipeName: '',
    createdAt: '',
    updatedAt: '',
  }
  const snapshot = {
    recipes: [],
    plans: [],
    shoppingItems: [],
    cookRecords: [{ ...record, images }],
    pantryItems: [],
    appSettings,
  }
  const backups: number[] = []
  const bare: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    // With the digests forgotten in each round, every one of these backups is a first one.
    phone.values.delete(DIGESTS_KEY)
    backups.push(await time(() => buildIncrementalCloudBackupBundle(snapshot)))
    bare.push(await time(() => digestAll(images)))
  }
  return median(backups) / median(bare)
}

async function digestAll(uris: string[]): Promise<void> {
  for (const uri of uris) {
    const bytes = await readFile(fileURLToPath(uri))
    // Both digests are worked out from bytes read once. The results are dropped, since only the
    // time counts.
    for (const algorithm of ['sha256', 'md5']) createHash(algorithm).update(bytes).digest()
  }
}

/** The longest time in milliseconds for which the script did nothing else. */
async function longestStop(work: () => Promise<unknown>): Promise<number> {
  let [last, longest, hasEnded] = [performance.now(), 0, false]
  const look = () => {
    const now = performance.now()
    longest = Math.max(longest, now - last)
    last = now
    if (!hasEnded) setImmediate(look)
  }
  look()
  await work()
  hasEnded = true
  // Counts the gap still open when the work ends. As `hasEnded` is set before, this look starts no
  // further ones.
  look()
  return longest
}
