import { createReadStream } from 'node:fs'
import { copyFile as copy, mkdir, readdir, readFile, rename, rm, stat, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import type { DownloadListener, FileInfo } from './files'
import { phone } from './testPhone.node'

export type { DownloadListener, FileInfo }

export const documentsDirectory = (): string | null => folder('documents')
export const cacheDirectory = (): string | null => folder('cache')

const folder = (name: string): string => `${pathToFileURL(join(phone.folder, name)).href}/`

export async function fileInfo(uri: string): Promise<FileInfo> {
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

export async function deleteFile(uri: string): Promise<void> {
  await rm(fileURLToPath(uri), { recursive: true })
}

export async function downloadFile(url: string, to: string): Promise<void> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`The download of ${url} ended with status ${response.status}`)
  const partial = `${fileURLToPath(to)}.part`
  try {
    await writeFile(partial, new Uint8Array(await response.arrayBuffer()))
    await rename(partial, fileURLToPath(to))
  } catch (error) {
    await rm(partial, { force: true })
    throw error
  }
}

export async function readInPieces(uri: string, take: (piece: Uint8Array) => void): Promise<void> {
  for await (const piece of createReadStream(fileURLToPath(uri))) take(piece)
}

export const writeText = (uri: string, text: string): Promise<void> => writeFile(fileURLToPath(uri), text)
export const readBase64 = (uri: string): Promise<string> => readFile(fileURLToPath(uri), 'base64')
export const writeBase64 = (uri: string, base64: string): Promise<void> =>
  writeFile(fileURLToPath(uri), Buffer.from(base64, 'base64'))

export async function formFile(uri: string, name: string, type: string): Promise<Blob> {
  return new File([await readFile(fileURLToPath(uri))], name, { type })
}

export const showableUri = (uri: string): string => uri
