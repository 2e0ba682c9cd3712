/*
 * Rebuilds a payload from cloud sections and checks that blob addresses become local files, both
 * as values and as member names, and that a malformed section or an absent file throws.
 */
import { expect, test } from 'vitest'
import { hydrateIncrementalCloudBackupPayload } from './rebuildCloudPayload'

const manifest = { format_version: 4, exported_at: '2026-07-10T10:00:00.000Z' }
const record = { date: '2026-07-10', mealType: 'dinner', recipeName: '汤', createdAt: '', updatedAt: '' }
/**
 * 'A1' is found under 'a1' because the digest is put in lower case before the lookup.
 */
const photos = {
  images: ['blob://A1'],
  imageStyles: { 'blob://a1': 'card' },
  imageSources: { 'blob://a1': 'blob://b2' },
}

test('sections become one payload again, with files in place of digests', () => {
  const sections = {
    recipes: [{ name: '汤', ingredients: [], image: 'blob://b2' }],
    cookRecords: [{ ...record, ...photos }],
  }
  const files = new Map([
    ['a1', 'file:///a'],
    ['b2', 'file:///b'],
  ])
  expect(hydrateIncrementalCloudBackupPayload(manifest, sections, files)).toEqual({
    format: 'quorvel',
    version: 4,
    exportedAt: manifest.exported_at,
    recipes: [{ name: '汤', ingredients: [], image: 'file:///b' }],
    cookRecords: [
      {
        ...record,
        images: ['file:///a'],
        imageStyles: { 'file:///a': 'card' },
        imageSources: { 'file:///a': 'file:///b' },
      },
    ],
  })
  const rebuild = (changes: object) => () =>
    hydrateIncrementalCloudBackupPayload(manifest, { ...sections, ...changes }, files)
  expect(rebuild({ plans: null })).toThrow('CLOUD_BACKUP_RESTORE_INVALID_FORMAT')
  // This has to come last: addresses are replaced before the shape is checked, so without 'a1' the
  // case above would report missing media instead.
  files.delete('a1')
  expect(rebuild({})).toThrow('CLOUD_BACKUP_RESTORE_MEDIA_MISSING')
})
