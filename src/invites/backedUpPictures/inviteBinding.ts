import type { CloudBackupItem } from '../../backend/cloudBackupApi'
import { isSha256 } from '../../backup/media/digests'
import { isWebImageType } from '../../backup/media/imageSignatures'
import { isRecord, parseJson } from '../../domain/json'
import { storage } from '../../platform/storage'
import { takeTurns } from '../../platform/takeTurns'
import { type DishInviteDiagnosticEmitter, emitInviteDiagnostic } from '../inviteDiagnostics'
import type { InviteRecipeMedia } from './inviteRecipeMedia'

/**
 * What a backup holds of the recipes' pictures. An invite may name them by their digests, in place of sending them, while
 * the phone's data is exactly what that backup holds.
 */
export interface InviteBackupBinding {
  /** The account's user. */
  owner: string
  device: string
  /** The local revision that the data had. */
  revision: number
  backupId: string
  backupSha256: string
  recipeMedia: InviteRecipeMedia
  /** As an invite takes it; empty when the kitchen has none. */
  kitchenAvatarDataUrl: string
}

const bindingKey = (owner: string): string => `cloud_backup_invite_media_v1:${owner}`

const inTurn = takeTurns()

/** Remembers a backup that has just been completed or restored; false when it can't be relied on, or is an old one. */
export async function persistCompletedInviteSnapshot(
  owner: string,
  device: string,
  revision: number,
  { status, id: backupId, sha256: backupSha256 }: CloudBackupItem,
  recipeMedia: InviteRecipeMedia,
  kitchenAvatarDataUrl = '',
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<boolean> {
  const refuse = (reason: string) => {
    emitInviteDiagnostic(diagnostics, 'context', { persist_reason: reason })
    return false
  }
  if (status !== 'ready' || !backupId || !isSha256(backupSha256) || !isRevision(revision)) {
    return refuse('invalid_source')
  }
  return inTurn(async () => {
    const stored = await readBinding(owner)
    if (stored?.device === device && stored.revision > revision) return refuse('newer_revision')
    const binding: InviteBackupBinding = {
      owner,
      device,
      revision,
      backupId,
      backupSha256,
      recipeMedia,
      kitchenAvatarDataUrl,
    }
    await storage.setItem(bindingKey(owner), JSON.stringify(binding))
    return true
  })
}

/** Null when there is none, or none that can be read. */
export async function readBinding(
  owner: string,
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<InviteBackupBinding | null> {
  const text = await storage.getItem(bindingKey(owner))
  const stored = parseJson(text, undefined)
  const state = stateOf(text, stored, owner)
  emitInviteDiagnostic(diagnostics, 'context', { binding_state: state })
  return state === 'valid' ? (stored as InviteBackupBinding) : null
}

function stateOf(text: string | null, stored: unknown, owner: string): string {
  if (!text) return 'missing'
  if (stored === undefined) return 'invalid_json'
  if (!isBinding(stored) || stored.owner !== owner) return 'invalid_record'
  return Object.entries(stored.recipeMedia).every(isRecipeMedia) ? 'valid' : 'invalid_media'
}

const isRevision = (value: unknown): boolean => Number.isInteger(value) && Number(value) >= 0
const isName = (value: unknown): boolean => typeof value === 'string' && value !== ''

const isBinding = (value: unknown): value is InviteBackupBinding =>
  isRecord(value) &&
  isName(value.device) &&
  isName(value.backupId) &&
  isSha256(value.backupSha256) &&
  isRevision(value.revision) &&
  typeof value.kitchenAvatarDataUrl === 'string' &&
  isRecord(value.recipeMedia)

const isRecipeMedia = ([id, media]: [string, unknown]): boolean =>
  /^\d+$/.test(id) &&
  isRecord(media) &&
  Array.isArray(media.images) &&
  media.images.every(isImage) &&
  (media.thumbnailSha256 === undefined || isSha256(media.thumbnailSha256))

const isImage = (image: unknown): boolean =>
  isRecord(image) &&
  /^(cover|step:\d+)$/.test(String(image.image_id)) &&
  isSha256(image.sha256) &&
  Number.isInteger(image.size_bytes) &&
  Number(image.size_bytes) > 0 &&
  isWebImageType(String(image.content_type))
