import { BUNDLED_BOOKLET_CATALOG_URL } from '../../backend/address'
import { isWebAddress } from '../../domain/webAddresses'
import { resolveManifestAssetUri } from '../catalog/addresses'
import type { CuratedRecipeCatalog, CuratedRecipePack } from '../catalog/records'
import data from './packs.json'

/** A pack that comes with the app, without its recipes. Its pictures lie on the server, in a folder of its own. */
export type BundledPack = Required<Omit<CuratedRecipePack, 'pagePathTemplate'>>

const PACKS: BundledPack[] = data

/** Marks a pack as one of the app's. Nothing is ever loaded from it. */
const pageTemplate = (packId: string): string => `bundled-${packId}://page-{page}`

export const isBundledPack = ({ id, pagePathTemplate }: CuratedRecipePack): boolean =>
  pagePathTemplate === pageTemplate(id)

/** The catalog with the app's packs behind its own. Where it has a newer one of the same id, that one stays. */
export function withBundledPacks(catalog: CuratedRecipeCatalog): CuratedRecipeCatalog {
  const isReplaced = ({ id }: BundledPack) => {
    const own = catalog.packs.find(pack => pack.id === id)
    return own !== undefined && !isBundledPack(own)
  }
  const added = PACKS.filter(pack => !isReplaced(pack))
  if (added.length === 0) return catalog
  const others = catalog.packs.filter(({ id }) => !added.some(pack => pack.id === id))
  return { ...catalog, packs: [...others, ...added.map(describePack)] }
}

const describePack = (pack: BundledPack): CuratedRecipePack => ({
  ...pack,
  pagePathTemplate: pageTemplate(pack.id),
  coverImage: bookletImageUri(pack.id, pack.coverImage),
})

/** Always beside the release's own catalog, whichever catalog is read. An app without a back end has no pictures. */
export function bookletImageUri(packId: string, path: string | undefined): string | undefined {
  if (!path || !isWebAddress(BUNDLED_BOOKLET_CATALOG_URL)) return undefined
  return resolveManifestAssetUri(`${packId}/${path}`, BUNDLED_BOOKLET_CATALOG_URL)
}
