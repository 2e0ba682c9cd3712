import { Directory, File, FileMode, Paths } from 'expo-file-system'
import { readDirectoryAsync } from 'expo-file-system/legacy'
import { takePauses } from './pauses'

export interface FileInfo {
  exists: boolean
  isDirectory: boolean
  size?: number
  /** As the system reports it: seconds on some phones, milliseconds on others. */
  modificationTime?: number
}

/** Hears how many bytes have come and of how many; the second number is 0 or less when the server doesn't say. */
export type DownloadListener = (bytes: number, ofBytes: number) => void

export interface DownloadRequest {
  headers?: Record<string, string>
  signal?: AbortSignal
  onProgress?: DownloadListener
  /** A picture may come from a site that keeps its answers from other sites' pages: a browser needs help there. */
  isPicture?: boolean
}

export interface UploadRequest {
  method: 'PUT' | 'POST' | 'PATCH'
  /** Sent as they are, with nothing added. */
  headers: Record<string, string>
  signal?: AbortSignal
}

export interface UploadAnswer {
  status: number
  /** By their names in lower case. */
  headers: Record<string, string>
  body: string
}

const MISSING: FileInfo = { exists: false, isDirectory: false }
const PIECE_BYTES = 256 * 1024

/** The URI of the folder for what must last, ending in "/"; null where the place has none. */
export function documentsDirectory(): string | null {
  return withSlash(Paths.document.uri)
}

/** The URI of the folder that the system may empty, ending in "/"; null where the place has none. */
export function cacheDirectory(): string | null {
  return withSlash(Paths.cache.uri)
}

function withSlash(uri: string): string {
  return uri.endsWith('/') ? uri : `${uri}/`
}

export async function fileInfo(uri: string): Promise<FileInfo> {
  // Not with Paths.info: it fails for what other apps hand over ("content://…") and for names with a space.
  const file = new File(uri)
  if (!file.exists) return new Directory(uri).exists ? { exists: true, isDirectory: true } : MISSING
  return {
    exists: true,
    isDirectory: false,
    size: file.size ?? undefined,
    modificationTime: file.modificationTime ?? undefined,
  }
}

/** Creates the folder with its parents; nothing happens when it exists. */
export async function makeDirectory(uri: string): Promise<void> {
  new Directory(uri).create({ intermediates: true, idempotent: true })
}

// The newer interface makes an object of each file, and the app stands still until it has thousands of them.
export const listDirectory = (uri: string): Promise<string[]> => readDirectoryAsync(uri)

/** Replaces the file that is at the new place, if any. The folder must exist. */
export async function copyFile(from: string, to: string): Promise<void> {
  await new File(from).copy(new File(to), { overwrite: true })
}

/** Gives a file another place or name. It replaces the file that is there, if any; the folder must exist. */
export async function moveFile(from: string, to: string): Promise<void> {
  await new File(from).move(new File(to), { overwrite: true })
}

/** Deletes a file, or a folder with all that it holds; fails when there is none. */
export async function deleteFile(uri: string): Promise<void> {
  const folder = new Directory(uri)
  if (folder.exists) folder.delete()
  else new File(uri).delete()
}

/**
 * Downloads an address into a file. Fails on a status outside 200 to 299. The file appears under its name
 * only when it is complete, so a broken download leaves nothing that looks like a picture.
 */
export async function downloadFile(url: string, to: string, request: DownloadRequest = {}): Promise<void> {
  const { headers, signal, onProgress } = request
  const partial = new File(`${to}.part`)
  try {
    await File.downloadFileAsync(strictAddress(url), partial, {
      idempotent: true,
      headers,
      signal,
      onProgress: onProgress && (({ bytesWritten, totalBytes }) => onProgress(bytesWritten, totalBytes)),
    })
    await partial.move(new File(to), { overwrite: true })
  } catch (error) {
    if (partial.exists) partial.delete()
    throw error
  }
}

/** Sends a file as it is, straight from where it lies; any status is an answer. */
export async function uploadFile(uri: string, url: string, request: UploadRequest): Promise<UploadAnswer> {
  const { method, headers, signal } = request
  const answer = await new File(uri).upload(strictAddress(url), { httpMethod: method, headers, signal })
  const { status, body } = answer
  return { status, headers: lowerCaseNames(Object.entries(answer.headers)), body }
}

const lowerCaseNames = (headers: [string, string][]): Record<string, string> =>
  Object.fromEntries(headers.map(([name, value]) => [name.toLowerCase(), value]))

/** Android refuses to download from addresses with characters that a browser lets through. */
function strictAddress(address: string): string {
  const { origin, pathname, search } = new URL(address)
  return origin + `${pathname}${search}`.replace(/[[\]^`{|}\\]|%(?![\da-f]{2})/gi, encodeURIComponent)
}

export async function writeText(uri: string, text: string): Promise<void> {
  new File(uri).write(text)
}

export const readText = (uri: string): Promise<string> => new File(uri).text()

/**
 * Writes a file piece by piece: a large one never lies in memory whole. It appears under its name only when the work
 * has ended well.
 */
export async function writeInPieces(
  uri: string,
  work: (add: (piece: Uint8Array) => Promise<void>) => Promise<void>,
): Promise<void> {
  const partial = new File(`${uri}.part`)
  try {
    partial.create({ overwrite: true })
    const handle = partial.open(FileMode.WriteOnly)
    try {
      await work(async piece => handle.writeBytes(piece))
    } finally {
      handle.close()
    }
    await partial.move(new File(uri), { overwrite: true })
  } catch (error) {
    if (partial.exists) partial.delete()
    throw error
  }
}

/** Reads so many bytes from a place in the file; fewer where it ends. */
export async function readPart(uri: string, start: number, length: number): Promise<Uint8Array> {
  const file = new File(uri).open(FileMode.ReadOnly)
  try {
    file.offset = start
    return file.readBytes(length)
  } finally {
    file.close()
  }
}

/** Hands a file over piece by piece: a large one never lies in memory whole. */
export async function readInPieces(uri: string, take: (piece: Uint8Array) => void): Promise<void> {
  const file = new File(uri).open(FileMode.ReadOnly)
  // The app stands still while it reads.
  const pause = takePauses()
  try {
    for (let piece = file.readBytes(PIECE_BYTES); piece.length > 0; piece = file.readBytes(PIECE_BYTES)) {
      take(piece)
      await pause()
    }
  } finally {
    file.close()
  }
}

export async function readBase64(uri: string): Promise<string> {
  return new File(uri).base64()
}

export async function writeBase64(uri: string, base64: string): Promise<void> {
  new File(uri).write(base64, { encoding: 'base64' })
}

/** A stored file as a part of a form that is sent. */
export async function formFile(uri: string, name: string, type: string): Promise<Blob> {
  const file = new File(uri)
  // A form needs no more of a file than this; the file itself would go under the name that it is stored by.
  return { name, type, bytes: () => file.bytes() } as unknown as Blob
}

/** The address under which an image element shows a stored file. */
export function showableUri(uri: string): string {
  return uri
}
