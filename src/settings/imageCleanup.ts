import { heldPictures } from '../data/heldPictures'
import { readKitchenProfile } from '../data/kitchenProfile'
import {
  cleanUnusedPersistedRecipeImages,
  readReferencedImageUris,
  scanUnusedPersistedRecipeImages,
} from '../data/unusedPictures'
import { askBeforeLoss } from '../frame/questions'
import type { Translate } from '../frame/texts'
import { trackSettingsEvent } from './settingsEvents'
import { formatStorageBytes } from './storageBytes'

type Message = [title: string, body: string]

/**
 * Deletes the pictures that nothing needs any more, once the user has agreed to their number and size. Gives what to
 * tell in the end.
 */
export async function handleImageCacheCleanup(t: Translate): Promise<Message | undefined> {
  trackSettingsEvent('settings_clean_image_cache_scan')
  const failure: Message = [t('common.error'), t('settings.imageCacheCleanupFailed')]
  try {
    const { files, totalBytes } = await scanUnusedPersistedRecipeImages(await neededPictures())
    if (files.length === 0) return [t('settings.imageCacheCleanup'), t('settings.imageCacheCleanupEmpty')]
    const isWanted = await askBeforeLoss(
      t,
      t('settings.imageCacheCleanupConfirmTitle'),
      t('settings.imageCacheCleanupConfirmBody', files.length, formatStorageBytes(totalBytes)),
      t('settings.imageCacheCleanupConfirmAction'),
    )
    if (!isWanted) return

    // Asked anew: something may have been saved since.
    const { removedCount, removedBytes, failedCount } = await cleanUnusedPersistedRecipeImages(
      files,
      await neededPictures(),
    )
    trackSettingsEvent('settings_clean_image_cache_complete', {
      removed_count: removedCount,
      removed_bytes: removedBytes,
      failed_count: failedCount,
    })
    if (removedCount === 0 && failedCount > 0) return failure
    return [t('common.success'), t('settings.imageCacheCleanupSuccess', formatStorageBytes(removedBytes))]
  } catch (error) {
    console.warn('Unused pictures not cleaned up:', error)
    return failure
  }
}

async function neededPictures(): Promise<string[]> {
  const { avatarUri } = await readKitchenProfile()
  return [...(await readReferencedImageUris()), ...heldPictures(), avatarUri ?? '']
}
