import { clock } from '../../platform/clock'
import { type ImportImage, MOST_IMPORT_IMAGES } from '../importInput'

type ImageListChange = (images: ImportImage[]) => ImportImage[]

/** Their place in the form that the card stands in. */
export const IMPORT_PHOTOS = 'import-photos'

let madeIds = 0

/** Photos that are there already and those beyond the ninth are left out. */
export const withImages =
  (uris: string[]): ImageListChange =>
  images => {
    const known = new Set(images.map(image => image.localUri))
    const added = [...new Set(uris)].filter(uri => uri && !known.has(uri))
    const all = [...images, ...added.map(localUri => ({ id: newImageId(), localUri, order: 0 }))]
    return inOrder(all.slice(0, MOST_IMPORT_IMAGES))
  }

export const withoutImage =
  (id: string): ImageListChange =>
  images =>
    inOrder(images.filter(image => image.id !== id))

const inOrder: ImageListChange = images => images.map((image, order) => ({ ...image, order }))

const newImageId = () => `import-${clock.now().toString(36)}-${(++madeIds).toString(36)}`
