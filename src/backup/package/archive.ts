import { Inflate, ZipPassThrough } from 'fflate'
import { fileInfo, readPart } from '../../platform/files'
import { takePauses } from '../../platform/pauses'

// Reads a ZIP archive from its file. The directory at the end says where each entry lies: what merely looks like an
// entry, inside a picture, is none, and nothing of the archive is in memory but the piece that is being copied.

export interface ArchiveEntry {
  /** Where its header begins in the file. The content follows. */
  start: number
  storedBytes: number
  /** What comes out of them, and its CRC-32. */
  contentBytes: number
  checksum: number
  /** 0: stored as it is, 8: deflated. */
  compression: number
}

/** The fault is the archive's own: neither the disk is full, nor is its file unreadable. */
export class ArchiveDamagedError extends Error {
  override message = 'QUORVEL_PACKAGE_DAMAGED'
}

export type ArchiveDirectory = ReadonlyMap<string, ArchiveEntry>
type Add = (piece: Uint8Array) => Promise<void>

const PIECE_BYTES = 1024 * 1024
/** Inflating makes up to a thousand times as much of them at once. */
const DEFLATED_PIECE_BYTES = 16 * 1024
/** No document or picture that somebody has deflated is larger. */
const MOST_INFLATED_BYTES = 64 * 1024 * 1024
const END_BYTES = 22
const LONGEST_COMMENT = 0xffff

/** Documents shrink to a tenth, pictures hardly at all. What would unpack to more was made to fill the phone. */
const mostContentBytes = (storedBytes: number): number => 1024 * 1024 + 20 * storedBytes

/**
 * Gives nothing when the file is no archive, or one whose end is missing. Fails for one whose entries are too much
 * together: thousands may share the same bytes.
 */
export async function readArchiveDirectory(uri: string): Promise<ArchiveDirectory | undefined> {
  const { size = 0 } = await fileInfo(uri)
  const tailStart = Math.max(0, size - END_BYTES - LONGEST_COMMENT)
  const tail = viewOf(await readPart(uri, tailStart, size - tailStart))
  const end = findEnd(tail)
  if (end === undefined) return undefined
  const { start, length } = (await readLargeEnd(uri, tail, end)) ?? {
    start: tail.getUint32(end + 16, true),
    length: tail.getUint32(end + 12, true),
  }
  if (start + length > size) return undefined
  const entries = readEntries(viewOf(await readPart(uri, start, length)))
  const contentBytes = [...entries.values()].reduce((sum, entry) => sum + entry.contentBytes, 0)
  if (contentBytes > mostContentBytes(size)) throw new ArchiveDamagedError()
  return entries
}

/** The last place that reads as the end of an archive, with a comment that fills the rest. */
function findEnd(tail: DataView): number | undefined {
  for (let place = tail.byteLength - END_BYTES; place >= 0; place--) {
    const isEnd = tail.getUint32(place, true) === 0x06054b50
    if (isEnd && place + END_BYTES + tail.getUint16(place + 20, true) === tail.byteLength) return place
  }
  return undefined
}

/** Archives past 4 GB or 65,535 entries have a second end before the first, with room for larger numbers. */
async function readLargeEnd(uri: string, tail: DataView, end: number) {
  const locator = end - 20
  if (locator < 0 || tail.getUint32(locator, true) !== 0x07064b50) return undefined
  const largeEnd = viewOf(await readPart(uri, bigNumber(tail, locator + 8), 56))
  return { start: bigNumber(largeEnd, 48), length: bigNumber(largeEnd, 40) }
}

function readEntries(directory: DataView): ArchiveDirectory {
  const entries = new Map<string, ArchiveEntry>()
  const decoder = new TextDecoder()
  for (let place = 0; place < directory.byteLength; ) {
    if (directory.getUint32(place, true) !== 0x02014b50) throw new ArchiveDamagedError()
    const nameEnd = place + 46 + directory.getUint16(place + 28, true)
    const extraEnd = nameEnd + directory.getUint16(place + 30, true)
    const name = decoder.decode(bytesOf(directory, place + 46, nameEnd))
    const large = largeNumbers(directory, nameEnd, extraEnd)
    const number = (at: number) => {
      const small = directory.getUint32(place + at, true)
      return small === 0xffffffff ? (large.shift() ?? small) : small
    }
    // The larger numbers stand in this order, each only when there is no room for it here.
    const contentBytes = number(24)
    const storedBytes = number(20)
    const start = number(42)
    const checksum = directory.getInt32(place + 16, true)
    const compression = directory.getUint16(place + 10, true)
    const isTooLarge = compression !== 0 && contentBytes > MOST_INFLATED_BYTES
    if (!isTooLarge && contentBytes <= mostContentBytes(storedBytes)) {
      entries.set(name, { start, storedBytes, contentBytes, checksum, compression })
    }
    place = extraEnd + directory.getUint16(place + 32, true)
  }
  return entries
}

function largeNumbers(directory: DataView, start: number, end: number): number[] {
  for (let place = start; place + 4 <= end; ) {
    const length = directory.getUint16(place + 2, true)
    if (directory.getUint16(place, true) === 1) {
      return Array.from({ length: Math.floor(length / 8) }, (_, index) =>
        bigNumber(directory, place + 4 + index * 8),
      )
    }
    place += 4 + length
  }
  return []
}

/** Hands the content of an entry over piece by piece. Fails in the end when it isn't what was once packed. */
export async function copyArchiveEntry(uri: string, entry: ArchiveEntry, add: Add): Promise<void> {
  const { storedBytes, contentBytes, checksum, compression } = entry
  const header = viewOf(await readPart(uri, entry.start, 30))
  if (header.byteLength < 30 || header.getUint32(0, true) !== 0x04034b50) throw new ArchiveDamagedError()
  const start = entry.start + 30 + header.getUint16(26, true) + header.getUint16(28, true)

  // It writes archives, and makes the checksum on the way.
  const copied = new ZipPassThrough('')
  copied.ondata = () => {}
  const pause = takePauses()
  async function take(piece: Uint8Array) {
    copied.push(piece)
    if (copied.size > contentBytes) throw new ArchiveDamagedError()
    await add(piece)
    await pause()
  }
  const unpack = compression === 0 ? take : inflateInto(take)
  for (let done = 0; done < storedBytes; ) {
    const piece = await readPart(uri, start + done, Math.min(PIECE_BYTES, storedBytes - done))
    if (piece.length === 0) throw new ArchiveDamagedError()
    done += piece.length
    await unpack(piece, done === storedBytes)
  }
  copied.push(new Uint8Array(), true)
  if (copied.crc !== checksum) throw new ArchiveDamagedError()
}

function inflateInto(add: Add): (piece: Uint8Array, isLast: boolean) => Promise<void> {
  const ready: Uint8Array[] = []
  const inflate = new Inflate(piece => ready.push(piece))
  return async (piece, isLast) => {
    for (let start = 0; start < piece.length; start += DEFLATED_PIECE_BYTES) {
      const end = start + DEFLATED_PIECE_BYTES
      try {
        inflate.push(piece.subarray(start, end), isLast && end >= piece.length)
      } catch {
        throw new ArchiveDamagedError()
      }
      for (const inflated of ready.splice(0)) await add(inflated)
    }
  }
}

const viewOf = (bytes: Uint8Array): DataView => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
const bytesOf = (view: DataView, start: number, end: number): Uint8Array =>
  new Uint8Array(view.buffer, view.byteOffset + start, end - start)
const bigNumber = (view: DataView, place: number): number => Number(view.getBigUint64(place, true))
