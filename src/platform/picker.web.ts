import { cacheDirectory, writeFile } from './files.web'
import type { PickOptions, PickResult } from './picker'
import { drawJpeg } from './pictures.web'
import { randomUUID } from './random'

export type { PickOptions, PickResult }

export async function pickPictures(options: PickOptions): Promise<PickResult> {
  const { limit = 1, crop, quality = 1 } = options
  const files = (await chooseFiles(options)).slice(0, limit)
  if (files.length === 0) return { status: 'cancelled' }
  const uris: string[] = []
  for (const file of files) {
    const cropped = crop && limit === 1
    const extension = cropped ? 'jpg' : (/\.(\w+)$/.exec(file.name)?.[1] ?? 'jpg')
    const uri = `${cacheDirectory()}${randomUUID()}.${extension}`
    await writeFile(uri, cropped ? await cutMiddle(file, crop, quality) : file)
    uris.push(uri)
  }
  return {
    status: 'picked',
    uris,
    files: files.map(({ name, type }) => ({ fileName: name, mimeType: type })),
  }
}

/** A page that was left takes its choice along. */
export const interruptedPick = async (_openedAt: number): Promise<PickResult> => ({ status: 'cancelled' })

function chooseFiles({ from, limit = 1 }: PickOptions): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  input.multiple = from === 'library' && limit > 1
  // Phones then open their camera; a computer lets the user choose a file all the same.
  if (from === 'camera') input.setAttribute('capture', 'environment')
  return new Promise(resolve => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  })
}

/** The browser has no frame to crop with: the largest middle part of that shape is taken. */
async function cutMiddle(file: File, [across, down]: [number, number], quality: number): Promise<Blob> {
  const picture = await createImageBitmap(file)
  const scale = Math.min(picture.width / across, picture.height / down)
  const width = Math.max(1, Math.floor(across * scale))
  const height = Math.max(1, Math.floor(down * scale))
  const left = Math.floor((picture.width - width) / 2)
  const top = Math.floor((picture.height - height) / 2)
  return drawJpeg(picture, [left, top, width, height], [width, height], quality)
}
