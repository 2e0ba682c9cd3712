import { concatBytes } from '@noble/hashes/utils.js'
import { Zip, ZipPassThrough } from 'fflate'
import { fileInfo, makeDirectory, readPart, writeInPieces } from '../../platform/files'
import { takePauses } from '../../platform/pauses'
import { buildQuorvelPayloadInternal } from '../payload/buildPayload'
import type { LocalDataSnapshot } from '../payload/localDataSnapshot'
import { packPictures } from './packedPictures'

/** The entry of a package that holds the document. */
export const MANIFEST_NAME = 'manifest.json'
const PIECE_BYTES = 1024 * 1024

export interface BackupPackageProgress {
  completedMedia: number
  totalMedia: number
  completedBytes: number
  totalBytes: number
}

export interface BackupPackageWriteResult {
  uri: string
  sizeBytes: number
  /** The pictures in the package, … */
  mediaCount: number
  /** … and those that couldn't go into it. */
  externalMediaCount: number
}

/**
 * Writes everything that the user has into one file: an archive of the document and all pictures, which are neither
 * compressed again nor ever in memory whole. When it fails, there is no file.
 */
export async function writeQuorvelPackageFile(
  snapshot: LocalDataSnapshot,
  destination: string,
  { onProgress }: { onProgress?: (progress: BackupPackageProgress) => void } = {},
): Promise<BackupPackageWriteResult> {
  await makeDirectory(destination.slice(0, destination.lastIndexOf('/') + 1))
  const { pictures, pack, externalCount, clear } = packPictures(destination)
  try {
    const payload = await buildQuorvelPayloadInternal(snapshot, pack)
    const manifest = new TextEncoder().encode(JSON.stringify(payload))
    const progress = {
      completedMedia: 0,
      totalMedia: pictures.length,
      completedBytes: 0,
      totalBytes: pictures.reduce((sum, { sizeBytes }) => sum + sizeBytes, manifest.length),
    }
    const pause = takePauses()
    const report = async (bytes: number) => {
      progress.completedBytes += bytes
      onProgress?.({ ...progress })
      await pause()
    }

    await writeArchive(destination, async add => {
      await report(0)
      await add(MANIFEST_NAME, manifest.length, async () => manifest)
      await report(manifest.length)
      for (const { name, uri, sizeBytes } of pictures) {
        await add(name, sizeBytes, async start => {
          const piece = await readPart(uri, start, Math.min(PIECE_BYTES, sizeBytes - start))
          if (piece.length === 0) throw new Error('QUORVEL_EXPORT_SOURCE_TRUNCATED')
          await report(piece.length)
          return piece
        })
        progress.completedMedia++
        await report(0)
      }
    })
    const { size = 0 } = await fileInfo(destination)
    return {
      uri: destination,
      sizeBytes: size,
      mediaCount: pictures.length,
      externalMediaCount: externalCount(),
    }
  } finally {
    await clear()
  }
}

/** Adds an entry of so many bytes, which `read` gives from each place on. */
type AddEntry = (name: string, size: number, read: (start: number) => Promise<Uint8Array>) => Promise<void>

async function writeArchive(uri: string, addEntries: (add: AddEntry) => Promise<void>): Promise<void> {
  await writeInPieces(uri, async write => {
    let ready: Uint8Array[] = []
    let readyBytes = 0
    const archive = new Zip((error, piece) => {
      if (error) throw error
      ready.push(piece)
      readyBytes += piece.length
    })
    // Each write takes its time, and small pictures come in three pieces with their headers.
    const writeReady = async () => {
      await write(concatBytes(...ready))
      ready = []
      readyBytes = 0
    }
    await addEntries(async (name, size, read) => {
      const entry = new ZipPassThrough(name)
      archive.add(entry)
      let done = 0
      while (done < size) {
        const piece = await read(done)
        done += piece.length
        entry.push(piece, done >= size)
        if (readyBytes >= PIECE_BYTES) await writeReady()
      }
      if (size === 0) entry.push(new Uint8Array(), true)
    })
    archive.end()
    await writeReady()
  })
}
