import { fetchCloudBackupDeviceStatus, fetchCloudBackups } from '../../backend/cloudBackupApi'
import { ensureSupportIdentity } from '../../backend/supportIdentity'
import { buildIncrementalCloudBackupBundle, type CloudBackupBundle } from '../../backup/cloud/buildBundle'
import type { CapturedSnapshot } from '../../backup/cloud/captureSnapshot'
import { manifestFingerprint } from '../../backup/cloud/manifestFingerprint'
import type { LocalDataSnapshot } from '../../backup/payload/localDataSnapshot'
import { getCloudBackupLocalRevision } from '../../data/database'
import type { Recipe } from '../../domain/records'
import { type DishInviteDiagnosticEmitter, emitInviteDiagnostic } from '../inviteDiagnostics'
import { prepareDishInviteAvatarDataUrl } from '../inviteImages'
import { type InviteBackupBinding, persistCompletedInviteSnapshot, readBinding } from './inviteBinding'
import { type InviteRecipeMedia, recipeMediaForSnapshot } from './inviteRecipeMedia'

/**
 * Finds the backup that holds exactly what is on this phone, with every picture of the selected recipes. Null when that
 * can't be said: the invite then sends its pictures itself.
 */
export async function resolveInviteBackupSnapshot(
  owner: string,
  selectedRecipeIds: Recipe['id'][],
  hasCurrentBackup: () => Promise<boolean>,
  captureSnapshot: () => Promise<CapturedSnapshot>,
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<InviteBackupBinding | null> {
  const [device, revision, binding] = await Promise.all([
    ensureSupportIdentity(),
    getCloudBackupLocalRevision(),
    readBinding(owner, diagnostics),
  ])
  const decide = decisions(diagnostics)
  const coverage = coverageOf(selectedRecipeIds, binding?.recipeMedia)
  emitInviteDiagnostic(diagnostics, 'context', {
    resolve_rev: revision,
    record_present: binding !== null,
    record_rev: binding?.revision ?? -1,
    device_match: binding?.device === device,
    revision_match: binding?.revision === revision,
    ...coverage,
  })
  if (binding?.device === device) {
    // The next backup brings a binding of what has changed.
    if (binding.revision !== revision) return decide('revision_mismatch')
    return coverage.selected_missing > 0 ? decide('selection_not_covered') : decide('cache_hit', binding)
  }
  if (!(await hasCurrentBackup())) return decide('not_current_backup')
  const place = { owner, device, revision }
  return proveSnapshot(place, selectedRecipeIds, captureSnapshot, diagnostics)
}

/** Makes a backup anew, without sending it, and compares it with the account's latest one. */
async function proveSnapshot(
  { owner, device, revision }: Pick<InviteBackupBinding, 'owner' | 'device' | 'revision'>,
  selectedRecipeIds: Recipe['id'][],
  captureSnapshot: () => Promise<CapturedSnapshot>,
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<InviteBackupBinding | null> {
  const decide = decisions(diagnostics)
  emitInviteDiagnostic(diagnostics, 'first_proof_start')
  const headTime = stopwatch()
  const head = await readHead(device)
  const { backup } = head
  emitInviteDiagnostic(diagnostics, 'head_ready', {
    head_ms: headTime(),
    backup_found: backup !== undefined,
    head_match: head.isActive,
  })
  if (!backup || !head.isActive) return decide('head_mismatch')

  const captureTime = stopwatch()
  const captured = await captureSnapshot()
  const capture_ms = captureTime()
  emitInviteDiagnostic(diagnostics, 'context', { captured_rev: captured.revision, capture_ms })
  if (captured.revision !== revision) return decide('capture_changed')

  const { recipes, manifest, fingerprint } = await buildTraced(captured.snapshot, backup.sha256, diagnostics)
  if (fingerprint !== backup.sha256) return decide('fingerprint_mismatch')
  const recipeMedia = recipeMediaForSnapshot(recipes, manifest.media)
  const { kitchenProfile } = captured.snapshot.appSettings
  const avatar = await prepareDishInviteAvatarDataUrl(kitchenProfile?.avatarUri).catch(() => '')

  // Meanwhile the data may have changed, or another phone may have taken over.
  const [headNow, revisionNow] = await Promise.all([readHead(device), getCloudBackupLocalRevision()])
  const coverage = coverageOf(selectedRecipeIds, recipeMedia)
  emitInviteDiagnostic(diagnostics, 'context', { final_rev: revisionNow, ...coverage })
  const isSameHead =
    headNow.isActive &&
    headNow.generation === head.generation &&
    headNow.backup?.id === backup.id &&
    headNow.backup.sha256 === backup.sha256
  if (revisionNow !== revision || !isSameHead) return decide('head_or_revision_changed')

  const persisted = await persistCompletedInviteSnapshot(
    owner,
    device,
    revision,
    backup,
    recipeMedia,
    avatar,
    diagnostics,
  )
  emitInviteDiagnostic(diagnostics, 'context', { persisted })
  const isCurrent = persisted && (await getCloudBackupLocalRevision()) === revision
  if (!isCurrent) return decide('persist_or_revision_rejected')
  return coverage.selected_missing > 0
    ? decide('confirmed_selection_missing')
    : decide('confirmed', await readBinding(owner))
}

/** The account's latest backup, if it is this phone's and complete, and whether this phone still makes them. */
async function readHead(device: string) {
  const { active_device_id, latest_backup_id, generation } = await fetchCloudBackupDeviceStatus(device)
  const backup = (await fetchCloudBackups()).find(
    ({ id, device_id, status }) => id === latest_backup_id && device_id === device && status === 'ready',
  )
  return { backup, generation, isActive: active_device_id === device }
}

async function buildTraced(
  snapshot: LocalDataSnapshot,
  cloudFingerprint: string,
  diagnostics?: DishInviteDiagnosticEmitter,
): Promise<CloudBackupBundle & { fingerprint: string }> {
  emitInviteDiagnostic(diagnostics, 'builder_start')
  const workTime = stopwatch()
  const bundle = await buildIncrementalCloudBackupBundle(snapshot, {
    onIdentityWorkStart: () =>
      emitInviteDiagnostic(diagnostics, 'builder_active', { gate_wait_ms: workTime() }),
  })
  const { manifest, mediaCount } = bundle
  const fingerprint = manifestFingerprint(manifest)
  const { recipes, plans, shoppingItems, cookRecords, pantryItems, appSettings } = manifest.sections
  emitInviteDiagnostic(diagnostics, 'builder_end', {
    work_ms: workTime(),
    media_count: mediaCount,
    recipe_count: manifest.item_counts.recipes,
    local_fp: start(fingerprint),
    cloud_fp: start(cloudFingerprint),
    fingerprint_match: fingerprint === cloudFingerprint,
    recipes_sha: start(recipes.sha256),
    plans_sha: start(plans.sha256),
    shopping_sha: start(shoppingItems.sha256),
    cook_sha: start(cookRecords.sha256),
    pantry_sha: start(pantryItems.sha256),
    settings_sha: start(appSettings.sha256),
  })
  return { ...bundle, fingerprint }
}

const start = (digest: string): string => digest.slice(0, 12)

const coverageOf = (selectedRecipeIds: Recipe['id'][], recipeMedia: InviteRecipeMedia = {}) => {
  const covered = selectedRecipeIds.filter(id => recipeMedia[id]).length
  return {
    record_count: Object.keys(recipeMedia).length,
    selected_covered: covered,
    selected_missing: selectedRecipeIds.length - covered,
  }
}

/** Reports why an invite may or may not rely on a backup. */
const decisions =
  (diagnostics?: DishInviteDiagnosticEmitter) =>
  (reason: string, binding: InviteBackupBinding | null = null): InviteBackupBinding | null => {
    emitInviteDiagnostic(diagnostics, 'resolve_decision', { reason })
    return binding
  }

/** Tells the milliseconds since it was made. */
function stopwatch(): () => number {
  const start = performance.now()
  return () => Math.round(performance.now() - start)
}
