import { fileInfo, readPart } from '../../platform/files'
import type { BackupParseResult } from '../payload/backupPayload'
import { parseQuorvelFileContents } from '../payload/readPayload'
import { copyArchiveEntry, readArchiveDirectory } from './archive'
import { MANIFEST_NAME } from './writePackage'

export const isQuorvelFileName = (name: string): boolean => /\.quorvel$/i.test(name)

/**
 * Reads a backup file, a package or a plain document. Never fails for what it holds: the code says what is wrong. The
 * pictures of a package stay in it until `preparePictures` takes them out.
 */
export async function readQuorvelFile(uri: string): Promise<BackupParseResult> {
  const directory = await readArchiveDirectory(uri).catch(() => undefined)
  if (!directory) return readPlainFile(uri)
  const manifest = directory.get(MANIFEST_NAME)
  if (!manifest) return { ok: false, code: 'INVALID_FORMAT' }
  const decoder = new TextDecoder()
  let text = ''
  try {
    await copyArchiveEntry(uri, manifest, async piece => {
      text += decoder.decode(piece, { stream: true })
    })
  } catch {
    return { ok: false, code: 'INVALID_JSON' }
  }
  return parseQuorvelFileContents(text + decoder.decode())
}

/** What doesn't begin like a document isn't read: it may be a video, or half of a large package. */
async function readPlainFile(uri: string): Promise<BackupParseResult> {
  const read = async (length: number) => new TextDecoder().decode(await readPart(uri, 0, length))
  if (!/^\s*[[{]/.test(await read(100))) return { ok: false, code: 'INVALID_JSON' }
  return parseQuorvelFileContents(await read((await fileInfo(uri)).size ?? 0))
}
