import { isRecord, parseJson } from '../../domain/json'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'
import { mediaIdentity, recipeThumbnailCacheKey } from './mediaIdentity'

// Digesting hundreds of photos for every backup would take minutes. So the app remembers the digests of each picture
// together with what tells that its file has changed.

export interface BackupMediaDigest {
  size: number
  /** As the file system reports it; 0 when it doesn't. */
  modificationTime: number
  mimeType: string
  /** Empty when no digest is known. */
  sha256: string
  contentMd5?: string
  /** Where the bytes can be read now. */
  sourceUri?: string
  /** When the picture was missing or out of reach, in milliseconds since 1970. */
  unavailableCheckedAt?: number
}

/** The small picture that was made of a cover for the backup. */
export interface RecipeThumbnailDigest {
  /** Of the cover. */
  sourceSha256: string
  thumbnailSha256: string
  sizeBytes?: number
  contentMd5?: string
  thumbnailUri?: string
}

/** By media identity. */
export type MediaDigests = Record<string, BackupMediaDigest>
/** By the thumbnail key of the cover. */
export type RecipeThumbnailDigests = Record<string, RecipeThumbnailDigest>

interface IdentityCache {
  version: 2
  media: MediaDigests
  thumbnails: RecipeThumbnailDigests
}

const CACHE_KEY = 'cloud_backup_image_identity_cache_v2'
const OLDER_MEDIA_KEY = 'cloud_backup_media_digest_cache_v1'
const OLDER_THUMBNAILS_KEY = 'cloud_backup_recipe_thumbnail_cache_v1'

// The cache is written whole, and with thousands of entries that takes a while: changes are stored some at a time, and
// the writing takes no more than a part of the work.
const STORED_TOGETHER = 12
const WORK_PER_WRITING = 20

interface HeldCache {
  cache: IdentityCache
  /** Not stored yet. */
  changes: number
  storeFrom: number
}

const inTurn = takeTurns()
/** Set while somebody holds the lock. */
let held: HeldCache | undefined

/**
 * Runs work on the remembered digests one at a time, in the order of the calls, and stores what it has changed. The
 * work must not call anything that takes this lock: that would wait for itself.
 */
export function withIdentityCache<T>(work: () => Promise<T>, onStart?: () => void): Promise<T> {
  return inTurn(async () => {
    try {
      onStart?.()
    } catch {}
    held = { cache: await readIdentityCache(), changes: 0, storeFrom: 0 }
    try {
      const result = await work()
      await persistIdentityCache()
      return result
    } catch (error) {
      await persistIdentityCache().catch(() => {})
      throw error
    } finally {
      held = undefined
    }
  })
}

function heldCache(): HeldCache {
  if (!held) throw new Error('Backup image cache is not locked')
  return held
}

export const readMediaDigestCache = (): MediaDigests => heldCache().cache.media
export const readRecipeThumbnailDigestCache = (): RecipeThumbnailDigests => heldCache().cache.thumbnails

/** For the holder of the lock, after each change of an entry. */
export async function noteDigestChange(): Promise<void> {
  const { storeFrom } = heldCache()
  const changes = ++heldCache().changes
  if (changes >= STORED_TOGETHER && performance.now() >= storeFrom) await persistIdentityCache()
}

async function persistIdentityCache(): Promise<void> {
  const cache = heldCache()
  const { changes } = cache
  if (changes === 0) return
  cache.storeFrom = Number.POSITIVE_INFINITY
  const start = performance.now()
  await write(cache.cache)
  const end = performance.now()
  cache.changes -= changes
  cache.storeFrom = end + (end - start) * WORK_PER_WRITING
}

const write = (cache: IdentityCache): Promise<void> => storage.setItem(CACHE_KEY, JSON.stringify(cache))

/** Forgets the pictures that the data no longer refers to. */
export async function keepOnlyDigestsOf(values: string[]): Promise<void> {
  const media = readMediaDigestCache()
  const identities = new Set(values.map(mediaIdentity))
  for (const identity of Object.keys(media)) {
    if (identities.has(identity)) continue
    delete media[identity]
    await noteDigestChange()
  }
}

/** A picture file that a restore has just checked. */
export interface RestoredMediaDigest {
  uri: string
  size: number
  modificationTime: number
  sha256: string
  contentMd5: string
  mimeType: string
}

export function rememberCloudBackupMediaDigests(entries: RestoredMediaDigest[]): Promise<void> {
  return withIdentityCache(async () => {
    for (const { uri, ...digest } of entries.filter(({ uri }) => uri.startsWith('file://'))) {
      readMediaDigestCache()[mediaIdentity(uri)] = digest
      await noteDigestChange()
    }
  })
}

/** A damaged cache counts as an empty one: the pictures are digested again, where no backup would ever be made. */
async function readIdentityCache(): Promise<IdentityCache> {
  const text = await storage.getItem(CACHE_KEY)
  if (text === null) return takeOverOlderCaches()
  const cache = parseJson(text, null)
  const isWhole =
    isRecord(cache) && cache.version === 2 && isRecord(cache.media) && isRecord(cache.thumbnails)
  return isWhole ? (cache as unknown as IdentityCache) : { version: 2, media: {}, thumbnails: {} }
}

/** The first caches went by the address of a picture, so that one file could have several entries. */
async function takeOverOlderCaches(): Promise<IdentityCache> {
  const [media, thumbnails] = await Promise.all([
    readOlderCache<BackupMediaDigest>(OLDER_MEDIA_KEY),
    readOlderCache<RecipeThumbnailDigest>(OLDER_THUMBNAILS_KEY),
  ])
  const cache: IdentityCache = { version: 2, media: joinMedia(media), thumbnails: joinThumbnails(thumbnails) }
  await write(cache)
  return cache
}

async function readOlderCache<Entry>(key: string): Promise<Record<string, Entry>> {
  const cache = parseJson(await storage.getItem(key), null)
  const isWhole = isRecord(cache) && Object.values(cache).every(isRecord)
  return isWhole ? (cache as Record<string, Entry>) : {}
}

/** Where two entries differ, nobody knows which one is right: the file is digested again. */
function joinMedia(older: MediaDigests): MediaDigests {
  const media: MediaDigests = {}
  for (const [value, entry] of Object.entries(older)) {
    const identity = mediaIdentity(value)
    const known = media[identity]
    const agrees = !known || isSame(known, entry)
    media[identity] = agrees ? entry : { ...entry, sha256: '', contentMd5: undefined, modificationTime: 0 }
  }
  return media
}

function joinThumbnails(older: RecipeThumbnailDigests): RecipeThumbnailDigests {
  const entries = new Map<string, RecipeThumbnailDigest | undefined>()
  for (const [cover, entry] of Object.entries(older)) {
    const key = recipeThumbnailCacheKey(mediaIdentity(cover))
    const agrees = !entries.has(key) || isSame(entries.get(key), entry)
    entries.set(key, agrees ? entry : undefined)
  }
  return Object.fromEntries([...entries].filter((pair): pair is [string, RecipeThumbnailDigest] => !!pair[1]))
}

const isSame = (one: unknown, other: unknown): boolean => JSON.stringify(one) === JSON.stringify(other)
