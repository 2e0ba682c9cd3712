const held = new Set<readonly (string | undefined)[]>()

/**
 * Keeps pictures that an open form shows from being taken for unused: no recipe or record refers to them until it is
 * saved. The returned function lets them go.
 */
export function holdPictures(pictures: readonly (string | undefined)[]): () => void {
  held.add(pictures)
  return () => {
    held.delete(pictures)
  }
}

export const heldPictures = (): string[] => [...held].flat().filter(picture => picture !== undefined)
