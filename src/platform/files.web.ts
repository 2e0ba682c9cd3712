/*
 * Keeps the app's files in the browser's private file system under file: URIs. Each URI is split
 * by `namesOf` and followed from the root folder by `openFolder`; for files, `placeOf` adds a
 * memory of folders already opened. Reading starts from `openFile`, which yields a File that can
 * be sliced without loading it whole. Texts, copies, downloads and pieces are all written through
 * `writeBeside`, which fills a ".part" file and renames it last.
 */
import type { DownloadListener, DownloadRequest, FileInfo, UploadAnswer, UploadRequest } from './files'
import { isOurs, type OutsideRequest, sendOutside } from './outsideRequests.web'

export type { DownloadListener, DownloadRequest, FileInfo, UploadAnswer, UploadRequest }

// The browser's private file system stands for the phone's: file:///documents/… is its folder "documents".
const STORED_FOLDERS = ['documents', 'cache']
const PIECE_BYTES = 1024 * 1024

/** Renaming is missing from the standard types although every browser of today has it. */
interface RenamableFile extends FileSystemFileHandle {
  move(folder: FileSystemDirectoryHandle, name: string): Promise<void>
}

export const documentsDirectory = (): string | null => 'file:///documents/'
export const cacheDirectory = (): string | null => 'file:///cache/'

export async function fileInfo(uri: string): Promise<FileInfo> {
  // Opening fails for a folder as well as for a missing file, so a failure only means that the
  // folder has to be tried next. A URI outside the app's folders ends as not existing.
  const file = await openFile(uri).catch(() => null)
  if (file) {
    return { exists: true, isDirectory: false, size: file.size, modificationTime: file.lastModified }
  }
  const folder = await folderAt(uri).catch(() => null)
  return { exists: !!folder, isDirectory: !!folder }
}

export async function makeDirectory(uri: string): Promise<void> {
  await folderAt(uri, { create: true })
}

export async function listDirectory(uri: string): Promise<string[]> {
  return Array.fromAsync((await folderAt(uri)).keys())
}

export async function copyFile(from: string, to: string): Promise<void> {
  await writeFile(to, await openFile(from))
}

export async function moveFile(from: string, to: string): Promise<void> {
  const { folder: oldFolder, name: oldName } = await placeOf(from)
  const { folder, name } = await placeOf(to)
  const file = (await oldFolder.getFileHandle(oldName)) as RenamableFile
  await file.move(folder, name)
}

export async function deleteFile(uri: string): Promise<void> {
  const { folder, name } = await placeOf(uri)
  // Without `recursive`, a folder that still holds something would not be removed. A missing entry
  // is an error.
  await folder.removeEntry(name, { recursive: true })
}

export async function downloadFile(url: string, to: string, request: DownloadRequest = {}): Promise<void> {
  const { headers, signal, onProgress, isPicture } = request
  const response = await (isPicture && !isOurs(url) ? fetchOutside : fetch)(url, { headers, signal })
  // The status has to be checked here: the Response that `counted` builds always has status 200.
  if (!response.ok) throw new Error(`The download of ${url} ended with status ${response.status}`)
  await writeFile(to, await (onProgress ? counted(response, onProgress) : response).blob())
}

async function fetchOutside(url: string, request: OutsideRequest): Promise<Response> {
  const { status, body } = await sendOutside(url, request)
  // The headers aren't carried over, so `counted` finds no length for these and reports 0 as the
  // total.
  return new Response(body, { status })
}

function counted(response: Response, onProgress: DownloadListener): Response {
  // A missing header gives null, and `Number(null)` is 0, which listeners take for an unknown
  // size.
  const expected = Number(response.headers.get('Content-Length'))
  let bytes = 0
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, stream) {
      bytes += piece.length
      onProgress(bytes, expected)
      stream.enqueue(piece)
    },
  })
  // The bytes are counted as `blob()` draws them through, so progress is heard while the download
  // runs.
  return new Response(response.body?.pipeThrough(counter))
}

export async function uploadFile(uri: string, url: string, request: UploadRequest): Promise<UploadAnswer> {
  // A part of a file has no type, which the browser would send along.
  const body = (await openFile(uri)).slice()
  const response = await fetch(url, { ...request, body })
  const { status, headers } = response
  return { status, headers: Object.fromEntries(headers), body: await response.text() }
}

export const writeText = (uri: string, text: string): Promise<void> => writeFile(uri, new Blob([text]))

export const readText = async (uri: string): Promise<string> => (await openFile(uri)).text()

/**
 * All pieces go to one writer, whose position moves on with each write, so they follow one another
 * in the file.
 */
export const writeInPieces = (
  uri: string,
  work: (add: (piece: Uint8Array) => Promise<void>) => Promise<void>,
): Promise<void> => writeBeside(uri, writer => work(piece => writer.write(piece as Uint8Array<ArrayBuffer>)))

export async function readPart(uri: string, start: number, length: number): Promise<Uint8Array> {
  // `slice` stops at the end of the file: 10 bytes from place 95 of 100 give 5.
  return new Uint8Array(await (await openFile(uri)).slice(start, start + length).arrayBuffer())
}

export async function readInPieces(uri: string, take: (piece: Uint8Array) => void): Promise<void> {
  const file = await openFile(uri)
  // A file of 2.5 MiB comes as pieces of 1, 1 and 0.5 MiB; for an empty one `take` is not called.
  for (let start = 0; start < file.size; start += PIECE_BYTES) {
    take(new Uint8Array(await file.slice(start, start + PIECE_BYTES).arrayBuffer()))
  }
}

export async function readBase64(uri: string): Promise<string> {
  const file = await openFile(uri)
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    // The reader gives a data address; everything up to its first comma is cut off to leave the
    // bare base64.
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })
}

export function writeBase64(uri: string, base64: string): Promise<void> {
  // `atob` gives one character per byte, with codes from 0 to 255, so each code fits its place in
  // the array.
  const letters = atob(base64)
  const bytes = new Uint8Array(letters.length)
  // `Uint8Array.from` takes seconds for a picture of 20 MB.
  for (let place = 0; place < letters.length; place++) bytes[place] = letters.charCodeAt(place)
  return writeFile(uri, new Blob([bytes]))
}

export async function formFile(uri: string, name: string, type: string): Promise<Blob> {
  return new File([await openFile(uri)], name, { type })
}

/** The service worker answers these addresses from the stored files. */
export function showableUri(uri: string): string {
  return /^file:\/\/\/(documents|cache)\//.test(uri) ? uri.slice('file://'.length) : uri
}

export async function openFile(uri: string): Promise<File> {
  const { folder, name } = await placeOf(uri)
  return (await folder.getFileHandle(name)).getFile()
}

export const writeFile = (uri: string, content: Blob): Promise<void> =>
  writeBeside(uri, writer => writer.write(content).catch(error => tellWhenFull(error, content)))

/** Where there is no room left, Chromium may say that the content couldn't be read, although it can. */
async function tellWhenFull(error: DOMException, content: Blob): Promise<never> {
  if (error.name !== 'NotReadableError') throw error
  // Reading the last byte puts the claim to the test. If the content really can't be read, this
  // line throws that error; if it can, the cause is taken to be lack of space.
  await content.slice(-1).arrayBuffer()
  throw new DOMException('There is no space left', 'QuotaExceededError')
}

/** Writes beside the target and moves into place, so that nothing half written bears its name. */
async function writeBeside(
  uri: string,
  write: (writer: FileSystemWritableFileStream) => Promise<void>,
): Promise<void> {
  const { folder, name } = await placeOf(uri)
  const partial = (await folder.getFileHandle(`${name}.part`, { create: true })) as RenamableFile
  try {
    const writer = await partial.createWritable()
    // A failed write must be aborted, which drops what was written; the first error is then passed
    // on to the outer `catch`.
    await write(writer).catch(async error => {
      await writer.abort()
      throw error
    })
    // The content reaches the partial file only on closing, so the move has to come after it.
    await writer.close()
    await partial.move(folder, name)
  } catch (error) {
    await folder.removeEntry(partial.name)
    throw error
  }
}

const folderAt = async (uri: string, options?: FileSystemGetDirectoryOptions) =>
  openFolder(namesOf(uri), options)

/** To ask for every folder on the way takes longer than the file itself. */
const foldersOfFiles = new Map<string, FileSystemDirectoryHandle>()

async function placeOf(uri: string) {
  const names = namesOf(uri)
  const name = names.pop()
  if (!name) throw new Error(`${uri} names no file`)
  const path = names.join('/')
  // It stands for the place: also for a folder that has been deleted and made anew since.
  const folder = foldersOfFiles.get(path) ?? (await openFolder(names))
  // Reached only when the folder could be opened, so a missing one is looked for again next time.
  foldersOfFiles.set(path, folder)
  return { folder, name }
}

function namesOf(uri: string): string[] {
  const { protocol, pathname } = new URL(uri)
  const names = pathname.split('/').filter(Boolean).map(decodeURIComponent)
  if (protocol !== 'file:' || !STORED_FOLDERS.includes(names[0] ?? '')) {
    throw new Error(`${uri} is no place for the app's files`)
  }
  return names
}

async function openFolder(names: string[], options?: FileSystemGetDirectoryOptions) {
  let folder = await navigator.storage.getDirectory()
  // `options` applies from the second level down: without `create`, a missing subfolder makes the
  // call fail.
  for (const [depth, name] of names.entries()) {
    // The two folders of the app are always there, as on a phone.
    folder = await folder.getDirectoryHandle(name, depth === 0 ? { create: true } : options)
  }
  return folder
}
