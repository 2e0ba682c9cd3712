import { sha256Hex } from '../media/digests'
import type { CloudBackupManifest } from './cloudBackupManifest'

/**
 * The digest by which two backups of the same data are known as equal, whenever they were made. The back end works out
 * the same one, so the text under it must not change.
 */
export function manifestFingerprint({
  format_version,
  item_counts,
  media,
  sections,
}: Pick<CloudBackupManifest, 'format_version' | 'item_counts' | 'media' | 'sections'>): string {
  const text = JSON.stringify({
    format_version,
    item_counts: sortMembers(Object.entries(item_counts)),
    media: media.map(({ sha256 }) => sha256).sort(),
    sections: sortMembers(Object.entries(sections).map(([name, { sha256 }]) => [name, sha256])),
  })
  return sha256Hex(new TextEncoder().encode(text))
}

const sortMembers = (members: [string, unknown][]) =>
  Object.fromEntries(members.sort(([a], [b]) => (a < b ? -1 : 1)))
