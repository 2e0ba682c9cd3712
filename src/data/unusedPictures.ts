import { deleteFile, fileInfo } from '../platform/files'
import { getAllCookRecords } from './cookRecordRows'
import { withLocalDataConsistencyLock } from './localDataLock'
import { decodeName, listPersistedRecipeImageUris, pictureFolder } from './pictureFiles'
import { getAllRecipes } from './recipeRows'
import { collectSnapshotMediaUris } from './snapshotMedia'

export interface UnusedPicture {
  uri: string
  sizeBytes: number
}

export interface UnusedPictures {
  /** The largest first. */
  files: UnusedPicture[]
  totalBytes: number
  /** Unused, but so young that a form which is still open may be about to save it. */
  protectedRecentCount: number
}

const TEN_MINUTES = 600_000
// Times below this are seconds: in milliseconds it is September 2001.
const FIRST_MILLISECOND_TIME = 1_000_000_000_000

/**
 * What recipes and records refer to. It is read anew, and fails when it can't be: lists that aren't loaded yet hold no
 * references, and every picture would seem unused.
 */
export function readReferencedImageUris(): Promise<string[]> {
  return withLocalDataConsistencyLock(async () =>
    collectSnapshotMediaUris({ recipes: await getAllRecipes(), cookRecords: await getAllCookRecords() }),
  )
}

/** Finds the recipe pictures that none of the references needs. */
export async function scanUnusedPersistedRecipeImages(
  referencedUris: string[],
  { nowMs = Date.now(), minAgeMs = TEN_MINUTES }: { nowMs?: number; minAgeMs?: number } = {},
): Promise<UnusedPictures> {
  const isReferenced = referenceCheck(referencedUris)
  const found: UnusedPictures = { files: [], totalBytes: 0, protectedRecentCount: 0 }
  const unused = (await listPersistedRecipeImageUris()).filter(uri => !isReferenced(uri))
  // Thousands of files are asked side by side: in turn they would keep the user waiting.
  const infos = await Promise.all(unused.map(uri => fileInfo(uri).catch(() => null)))
  for (const [index, uri] of unused.entries()) {
    const info = infos[index]
    if (!info?.exists || info.isDirectory) continue
    const changedAt = inMilliseconds(info.modificationTime)
    const sizeBytes = Math.max(0, info.size ?? 0)
    if (changedAt && minAgeMs > 0 && changedAt > nowMs - minAgeMs) {
      found.protectedRecentCount += 1
    } else if (sizeBytes > 0) {
      found.files.push({ uri, sizeBytes })
      found.totalBytes += sizeBytes
    }
  }
  found.files.sort((a, b) => b.sizeBytes - a.sizeBytes || (a.uri < b.uri ? -1 : 1))
  return found
}

function inMilliseconds(time: number | undefined): number | undefined {
  if (!time || !Number.isFinite(time) || time <= 0) return undefined
  return time < FIRST_MILLISECOND_TIME ? time * 1000 : time
}

/** Deletes what a scan found, except what has been referenced since. */
export async function cleanUnusedPersistedRecipeImages(
  files: UnusedPicture[],
  referencedUris: string[],
): Promise<{ removedCount: number; removedBytes: number; failedCount: number }> {
  const isReferenced = referenceCheck(referencedUris)
  const folder = pictureFolder()
  const sizes = new Map<string, number>()
  for (const { uri: given, sizeBytes } of files) {
    const uri = given.trim()
    const name = folder && uri.startsWith(folder) ? uri.slice(folder.length) : ''
    if (name && !name.includes('/') && !isReferenced(uri)) sizes.set(uri, Math.max(0, sizeBytes))
  }
  const outcomes = await Promise.allSettled([...sizes.keys()].map(deleteFile))
  const removed = [...sizes.values()].filter((_, index) => outcomes[index]?.status === 'fulfilled')
  return {
    removedCount: removed.length,
    removedBytes: removed.reduce((sum, size) => sum + size, 0),
    failedCount: sizes.size - removed.length,
  }
}

/** A reference from any folder, or from the web, protects the file of the same name: better one too many. */
function referenceCheck(references: string[]): (uri: string) => boolean {
  const given = references.map(reference => reference.trim()).filter(reference => reference !== '')
  const uris = new Set(given)
  const names = new Set(given.map(comparableName))
  return uri => uris.has(uri) || names.has(comparableName(uri))
}

function comparableName(reference: string): string {
  const name = reference.split(/[?#]/)[0]?.split('/').at(-1) ?? ''
  return decodeName(name).toLowerCase()
}
