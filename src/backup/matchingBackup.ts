import type { CloudBackupItem } from '../backend/cloudBackupApi'
import { addListener } from '../domain/listeners'
import type { Recipe } from '../domain/records'
import type { MediaDigest } from './cloud/cloudBackupManifest'

type PicturedRecipe = Partial<Pick<Recipe, 'image' | 'thumbnailImage' | 'steps'>>

/** A recipe of this phone and the same one in a backup, where "blob://" and a digest stand for each picture. */
export interface BackedUpRecipe {
  id: Recipe['id']
  onPhone: PicturedRecipe
  inBackup: PicturedRecipe
}

/** A cloud backup that holds exactly what is on this phone. */
export interface MatchingBackup {
  userId: string
  deviceId: string
  /** The local revision of the data; with the next one the backup matches no more. */
  revision: number
  backup: CloudBackupItem
  recipes: BackedUpRecipe[]
  /** All pictures of the backup. */
  media: MediaDigest[]
}

type MatchListener = (match: MatchingBackup) => Promise<unknown>

const listeners = new Set<MatchListener>()

/** Hears each backup that is complete, and each that was restored and left as it came. Both wait for the listener. */
export function subscribeMatchingBackup(listener: MatchListener): () => void {
  return addListener(listeners, listener)
}

export async function publishMatchingBackup(match: MatchingBackup): Promise<void> {
  for (const listener of listeners) await listener(match)
}
