import { managedDocumentRelativePath } from '../../data/pictureFiles'
import { documentsDirectory } from '../../platform/files'
import { sha256Hex } from './digests'

const MOST_KEY_LETTERS = 512

/** Names a picture in the cache. A file of the app keeps this name when the documents folder moves to another place. */
export function mediaIdentity(value: string): string {
  const path = managedDocumentRelativePath(value)
  return path === undefined ? value : `document:${path}`
}

/** Where a picture file of the app lies now; nothing for any other value. */
export function managedLocator(value: string): string | undefined {
  const path = managedDocumentRelativePath(value)
  const documents = documentsDirectory()
  return path !== undefined && documents ? documents + path : undefined
}

/** An embedded picture is its own identity, and too long for a key. */
export function recipeThumbnailCacheKey(identity: string): string {
  const key = identity.trim()
  return key.length > MOST_KEY_LETTERS ? `uri-sha256:${sha256Hex(new TextEncoder().encode(key))}` : key
}

export function isInCurrentDocumentDirectory(address: string): boolean {
  const documents = documentsDirectory()
  return documents !== null && address.startsWith(documents)
}

/** Whether it lies in a folder whose files the app writes once and never changes: a known digest stays true. */
export const isImmutableAppOwnedMediaUri = (value: string): boolean =>
  value.startsWith('file://') &&
  /\/(recipe_images|cloud_backup_media_v1|kitchen_profile)\//.test(value) &&
  !/%(2E|2F|5C|00)/i.test(value) &&
  !value.split('/').some(name => name === '.' || name === '..')
