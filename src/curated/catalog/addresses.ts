import { trimmed } from '../../domain/json'
import { isWebAddress } from '../../domain/webAddresses'

/** The address of a file that the document at `base` names. A path, even one that begins with "/", stays beside it. */
export function resolveManifestAssetUri(path: string, base: string): string {
  if (isWebAddress(path)) return path
  return base.slice(0, base.lastIndexOf('/') + 1) + path.replace(/^\/+/, '')
}

export function resolveCuratedRecipeImageUri(value: unknown, base: string): string | undefined {
  const path = trimmed(value)
  if (!path) return undefined
  return /^(https?|file|data|asset):/i.test(path) ? path : resolveManifestAssetUri(path, base)
}
