/*
 * Carries out the file operations with Node's file system, in real folders below `phone.folder`.
 * Callers pass file: URIs, which are turned into paths just before each call to Node. Downloads
 * are written through `writeInPieces`, which fills a ".part" file and renames it at the end, while
 * the plain writers go straight to the target.
 */
import { createReadStream } from 'node:fs'
import {
  copyFile as copy,
  mkdir,
  open,
  readdir,
  readFile,
  rename,
  rm,
  stat,
  writeFile,
} from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import type { DownloadListener, DownloadRequest, FileInfo, UploadAnswer, UploadRequest } from './files'
import { sendOutside } from './outsideRequests.node'
import { phone } from './testPhone.node'

export type { DownloadListener, DownloadRequest, FileInfo, UploadAnswer, UploadRequest }

export const documentsDirectory = (): string | null => folder('documents')
export const cacheDirectory = (): string | null => folder('cache')

/**
 * `pathToFileURL` escapes what a URI can't hold, so a space becomes %20 and `fileURLToPath` can
 * undo it. The closing slash lets callers append a file name directly. `phone.folder` is read anew
 * on each call.
 */
const folder = (name: string): string => `${pathToFileURL(join(phone.folder, name)).href}/`

export async function fileInfo(uri: string): Promise<FileInfo> {
  // Any failure of `stat` counts as a missing file, so asking about one doesn't throw.
  const found = await stat(fileURLToPath(uri)).catch(() => null)
  if (!found) return { exists: false, isDirectory: false }
  if (found.isDirectory()) return { exists: true, isDirectory: true }
  return { exists: true, isDirectory: false, size: found.size, modificationTime: found.mtimeMs }
}

export async function makeDirectory(uri: string): Promise<void> {
  await mkdir(fileURLToPath(uri), { recursive: true })
}

export const listDirectory = (uri: string): Promise<string[]> => readdir(fileURLToPath(uri))

export async function copyFile(from: string, to: string): Promise<void> {
  await copy(fileURLToPath(from), fileURLToPath(to))
}

export const moveFile = (from: string, to: string): Promise<void> =>
  rename(fileURLToPath(from), fileURLToPath(to))

export async function deleteFile(uri: string): Promise<void> {
  // `recursive` is needed for folders. Without `force`, a missing path is an error.
  await rm(fileURLToPath(uri), { recursive: true })
}

export async function downloadFile(url: string, to: string, request: DownloadRequest = {}): Promise<void> {
  const { headers, signal, isPicture } = request
  // Only pictures from https addresses take the outside way; a picture from an http address is
  // fetched directly.
  const ask = isPicture && url.startsWith('https:') ? sendOutside : fetch
  const { status, body } = await ask(url, { headers, signal })
  // Checked before anything is written, so a refused download leaves an older file at `to`
  // untouched.
  if (status < 200 || status > 299) throw new Error(`The download of ${url} ended with status ${status}`)
  const content = new Uint8Array(await new Response(body).arrayBuffer())
  await writeInPieces(to, add => add(content))
}

export async function uploadFile(uri: string, url: string, request: UploadRequest): Promise<UploadAnswer> {
  const response = await fetch(url, { ...request, body: await readFile(fileURLToPath(uri)) })
  const { status, headers } = response
  return { status, headers: Object.fromEntries(headers), body: await response.text() }
}

export const readText = (uri: string): Promise<string> => readFile(fileURLToPath(uri), 'utf8')

export async function writeInPieces(
  uri: string,
  work: (add: (piece: Uint8Array) => Promise<void>) => Promise<void>,
): Promise<void> {
  // It lies in the same folder as the target, so the rename stays within one file system.
  const partial = `${fileURLToPath(uri)}.part`
  try {
    const file = await open(partial, 'w')
    try {
      // Each write on the open handle goes on where the last one ended, so pieces line up in order
      // if `work` awaits each `add` before the next.
      await work(piece => file.writeFile(piece))
    } finally {
      await file.close()
    }
    await rename(partial, fileURLToPath(uri))
  } catch (error) {
    // `force` covers the case that `open` itself failed and there is no partial file; otherwise
    // the error from `rm` would replace the real one.
    await rm(partial, { force: true })
    throw error
  }
}

export async function readPart(uri: string, start: number, length: number): Promise<Uint8Array> {
  const file = await open(fileURLToPath(uri))
  try {
    // Near the end fewer bytes come than asked for: 10 bytes from place 95 of a 100-byte file give
    // 5, and the unused rest of the array is cut off.
    const { buffer, bytesRead } = await file.read(new Uint8Array(length), 0, length, start)
    return buffer.subarray(0, bytesRead)
  } finally {
    await file.close()
  }
}

export async function readInPieces(uri: string, take: (piece: Uint8Array) => void): Promise<void> {
  const pieces = createReadStream(fileURLToPath(uri), { highWaterMark: 1024 * 1024 })
  for await (const piece of pieces) take(piece)
}

export const writeText = (uri: string, text: string): Promise<void> => writeFile(fileURLToPath(uri), text)
export const readBase64 = (uri: string): Promise<string> => readFile(fileURLToPath(uri), 'base64')
export const writeBase64 = (uri: string, base64: string): Promise<void> =>
  writeFile(fileURLToPath(uri), Buffer.from(base64, 'base64'))

export async function formFile(uri: string, name: string, type: string): Promise<Blob> {
  return new File([await readFile(fileURLToPath(uri))], name, { type })
}

export const showableUri = (uri: string): string => uri
