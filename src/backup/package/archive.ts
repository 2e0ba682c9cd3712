import { Inflate } from 'fflate'
import { fileInfo, readPart } from '../../platform/files'

// Reads a ZIP archive from its file. The directory at the end says where each entry lies: what merely looks like an
// entry, inside a picture, is none, and nothing of the archive is in memory but the piece that is being copied.

export interface ArchiveEntry {
  /** Where its header begins in the file. The content follows. */
  start: number
  storedBytes: number
  /** 0: stored as it is, 8: deflated. */
  compression: number
}

export type ArchiveDirectory = ReadonlyMap<string, ArchiveEntry>
type Add = (piece: Uint8Array) => Promise<void>

const PIECE_BYTES = 1024 * 1024
/** Inflating makes up to a thousand times as much of them at once. */
const DEFLATED_PIECE_BYTES = 16 * 1024
/** No document or picture has more. What an archive promises to be larger was made to fill the phone. */
const MOST_INFLATED_BYTES = 64 * 1024 * 1024
const END_BYTES = 22
const LONGEST_COMMENT = 0xffff
const DAMAGED = 'QUORVEL_PACKAGE_DAMAGED'

/** Gives nothing when the file is no archive, or one whose end is missing. */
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
  return start + length > size ? undefined : readEntries(viewOf(await readPart(uri, start, length)))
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
    if (directory.getUint32(place, true) !== 0x02014b50) throw new Error(DAMAGED)
    const nameEnd = place + 46 + directory.getUint16(place + 28, true)
    const extraEnd = nameEnd + directory.getUint16(place + 30, true)
    const name = decoder.decode(bytesOf(directory, place + 46, nameEnd))
    const large = largeNumbers(directory, nameEnd, extraEnd)
    const number = (at: number) => {
      const small = directory.getUint32(place + at, true)
      return small === 0xffffffff ? (large.shift() ?? small) : small
    }
    // The larger numbers stand in this order, each only when there is no room for it here.
    number(24)
    const storedBytes = number(20)
    const start = number(42)
    entries.set(name, { start, storedBytes, compression: directory.getUint16(place + 10, true) })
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

/** Hands the content of an entry over piece by piece. Fails when it isn't there whole. */
export async function copyArchiveEntry(uri: string, entry: ArchiveEntry, add: Add): Promise<void> {
  const header = viewOf(await readPart(uri, entry.start, 30))
  if (header.byteLength < 30 || header.getUint32(0, true) !== 0x04034b50) throw new Error(DAMAGED)
  const start = entry.start + 30 + header.getUint16(26, true) + header.getUint16(28, true)
  const take = entry.compression === 0 ? add : inflateInto(add)
  for (let done = 0; done < entry.storedBytes; ) {
    const piece = await readPart(uri, start + done, Math.min(PIECE_BYTES, entry.storedBytes - done))
    if (piece.length === 0) throw new Error(DAMAGED)
    done += piece.length
    await take(piece, done === entry.storedBytes)
  }
}

function inflateInto(add: Add): (piece: Uint8Array, isLast: boolean) => Promise<void> {
  const ready: Uint8Array[] = []
  const inflate = new Inflate(piece => ready.push(piece))
  let inflatedBytes = 0
  return async (piece, isLast) => {
    for (let start = 0; start < piece.length; start += DEFLATED_PIECE_BYTES) {
      const end = start + DEFLATED_PIECE_BYTES
      inflate.push(piece.subarray(start, end), isLast && end >= piece.length)
      for (const inflated of ready.splice(0)) {
        inflatedBytes += inflated.length
        if (inflatedBytes > MOST_INFLATED_BYTES) throw new Error(DAMAGED)
        await add(inflated)
      }
    }
  }
}

const viewOf = (bytes: Uint8Array): DataView => new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
const bytesOf = (view: DataView, start: number, end: number): Uint8Array =>
  new Uint8Array(view.buffer, view.byteOffset + start, end - start)
const bigNumber = (view: DataView, place: number): number => Number(view.getBigUint64(place, true))
