import { createHash, randomUUID } from 'node:crypto'
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import sharp from 'sharp'

/** What the app shows in a recipe's detail, and in a list. */
const SIZES = { large: { width: 1000, height: 909 }, small: { width: 320, height: 291 } }

export interface Picture {
  /** Names the content: other bytes, another digest. */
  digest: string
  content: Buffer
}

/** Turns drawings into JPEGs. Each is kept under a digest of its drawing, so a dish drawn anew gets a new picture. */
export function createPictures(dataFolder: string) {
  const folder = join(dataFolder, 'booklet-pictures')

  async function keep(file: string, content: Buffer) {
    await mkdir(folder, { recursive: true })
    // Only a whole picture ever has its name.
    const unfinished = `${file}.${randomUUID()}`
    await writeFile(unfinished, content)
    await rename(unfinished, file)
  }

  return async (drawing: string, size: keyof typeof SIZES): Promise<Picture> => {
    const digest = createHash('sha256').update(size).update(drawing).digest('hex').slice(0, 32)
    const file = join(folder, `${digest}.jpg`)
    const kept = await readFile(file).catch(() => null)
    if (kept) return { digest, content: kept }
    const content = await sharp(Buffer.from(drawing)).resize(SIZES[size]).jpeg({ quality: 84 }).toBuffer()
    await keep(file, content).catch(error => console.error('A drawn picture could not be kept', error))
    return { digest, content }
  }
}
