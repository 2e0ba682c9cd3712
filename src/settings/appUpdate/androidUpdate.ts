import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { requestBackEnd } from '../../backend/request'
import { settings } from '../../backend/settings'
import { isRecord, listOf, trimmed } from '../../domain/json'
import { type ApkInstaller, apkInstaller } from '../../platform/apkInstaller'
import { clock } from '../../platform/clock'
import { deviceInfo } from '../../platform/device'
import {
  cacheDirectory,
  deleteFile,
  downloadFile,
  fileInfo,
  makeDirectory,
  readInPieces,
} from '../../platform/files'

const MOST_NOTES = 6

/** Describes the newest package. It comes from outside: nothing of it counts before `readManifest`. */
export interface AndroidUpdateManifest {
  platform: 'android'
  versionCode: number
  versionName: string
  apkUrl: string
  /** Of the package, in 64 hexadecimal digits. */
  sha256: string
  size: number
  publishedAt: string
  releaseNotes?: unknown
}

export interface AndroidUpdateCheck {
  /** Of the running app; 0 where it has none. */
  currentVersionCode: number
  manifest: AndroidUpdateManifest
  hasUpdate: boolean
}

/** Whether the app knows where to look for packages, and the place installs them. */
export const offersAndroidUpdates = (): boolean =>
  settings.androidUpdateManifestUrl !== '' && apkInstaller() !== null

export async function checkForAndroidUpdate(): Promise<AndroidUpdateCheck> {
  const address = settings.androidUpdateManifestUrl
  // The time keeps caches on the way from answering.
  const response = await requestBackEnd(`${address}${address.includes('?') ? '&' : '?'}t=${clock.now()}`, {
    headers: { Accept: 'application/json' },
  })
  if (!response.ok) throw new Error(`UPDATE_CHECK_HTTP_${response.status}`)
  const manifest = readManifest(await response.json())
  const currentVersionCode = Number.parseInt(deviceInfo().buildNumber, 10) || 0
  return { currentVersionCode, manifest, hasUpdate: manifest.versionCode > currentVersionCode }
}

const MANIFEST_RULES: Record<keyof Omit<AndroidUpdateManifest, 'releaseNotes'>, (value: unknown) => boolean> =
  {
    platform: value => value === 'android',
    versionCode: value => Number.isInteger(value) && Number(value) > 0,
    versionName: value => typeof value === 'string' && value.trim() !== '',
    apkUrl: value => typeof value === 'string' && value.startsWith('https://'),
    sha256: value => typeof value === 'string' && /^[\da-f]{64}$/i.test(value),
    size: value => typeof value === 'number' && value > 0,
    publishedAt: value => typeof value === 'string',
  }

const isManifest = (answer: unknown): answer is AndroidUpdateManifest =>
  isRecord(answer) && Object.entries(MANIFEST_RULES).every(([field, holds]) => holds(answer[field]))

export function readManifest(answer: unknown): AndroidUpdateManifest {
  if (!isManifest(answer)) throw new Error('INVALID_UPDATE_MANIFEST')
  return answer
}

/** What is new, a line each. The manifest's notes are unchecked: whatever is no text is left out. */
export function releaseNoteLines({ releaseNotes }: AndroidUpdateManifest): string[] {
  return listOf(releaseNotes).map(trimmed).filter(Boolean).slice(0, MOST_NOTES)
}

/** Downloads the package into the cache and gives its address. The listener hears the share that has come, 0 to 1. */
export async function downloadAndroidUpdate(
  { apkUrl, versionCode }: AndroidUpdateManifest,
  onProgress: (share: number) => void,
): Promise<string> {
  const cache = cacheDirectory()
  if (!cache) throw new Error('CACHE_DIRECTORY_UNAVAILABLE')
  const folder = `${cache}app-updates/`
  const target = `${folder}quorvelapp-${versionCode}.apk`
  await makeDirectory(folder)
  if ((await fileInfo(target)).exists) await deleteFile(target)
  await downloadFile(apkUrl, target, {
    onProgress(bytes, ofBytes) {
      if (ofBytes > 0) onProgress(Math.min(1, bytes / ofBytes))
    },
  })
  onProgress(1)
  return target
}

/** Whether the user lets this app install packages, asked if need be. */
export async function requestAndroidInstallPermission(): Promise<boolean> {
  const installer = installerHere()
  return (await installer.canInstallPackages()) || installer.requestInstallPermission()
}

/** Opens the system's installer, but never for a file with another digest than the expected one. */
export async function installAndroidUpdate(uri: string, expectedSha256: string): Promise<void> {
  const installer = installerHere()
  const expected = expectedSha256.toLowerCase()
  const digest = sha256.create()
  await readInPieces(uri, piece => digest.update(piece))
  if (bytesToHex(digest.digest()) !== expected) throw new Error('APK_DIGEST_MISMATCH')
  if (!(await installer.install(uri, expected))) throw new Error('APK_INSTALLER_DID_NOT_OPEN')
}

function installerHere(): ApkInstaller {
  const installer = apkInstaller()
  if (!installer) throw new Error('APK_INSTALLER_UNAVAILABLE')
  return installer
}
