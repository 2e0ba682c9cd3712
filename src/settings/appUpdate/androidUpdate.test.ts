import { expect, test } from 'vitest'
import { type AndroidUpdateManifest, readManifest, releaseNoteLines } from './androidUpdate'

const manifest: AndroidUpdateManifest = {
  platform: 'android',
  versionCode: 12,
  versionName: '2.2.0',
  apkUrl: 'https://downloads.example/quorvel.apk',
  sha256: 'Ab'.repeat(32),
  size: 50_000_000,
  publishedAt: '2027-01-01',
}

test('takes a whole manifest, with or without notes', () => {
  expect(readManifest(manifest)).toBe(manifest)
})

test.each([
  { platform: 'ios' },
  { versionCode: 0 },
  { versionCode: 12.5 },
  { versionCode: '12' },
  { versionName: ' ' },
  { apkUrl: 'http://downloads.example/quorvel.apk' },
  { sha256: 'ab'.repeat(31) },
  { sha256: 'xy'.repeat(32) },
  { size: 0 },
  { publishedAt: undefined },
])('refuses a manifest with %o', fault => {
  expect(() => readManifest({ ...manifest, ...fault })).toThrow('INVALID_UPDATE_MANIFEST')
})

test('shows the first six notes that are texts', () => {
  const releaseNotes = ['', ' Tidier lists ', 7, 'b', 'c', 'd', 'e', 'f', 'g']
  expect(releaseNoteLines({ ...manifest, releaseNotes })).toEqual(['Tidier lists', 'b', 'c', 'd', 'e', 'f'])
  expect(releaseNoteLines({ ...manifest, releaseNotes: 'Tidier lists' })).toEqual([])
})
