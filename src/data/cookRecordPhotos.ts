import { distinctTexts } from '../domain/distinctTexts'
import { isRecord, parseJson, parseList } from '../domain/json'

// A record's photos are references in order, the cover first. Two maps beside the list say in which style
// a photo is shown and which picture it was made from; they only name photos of the list.

export const normalizeStringImages = (images: (string | null | undefined)[]): string[] =>
  distinctTexts(images)

/** The stored list together with the cover, which older versions stored alone. */
export function normalizeCookRecordImages(images: string | null, cover: string | null): string[] {
  return normalizeStringImages([...parseList(images).filter(image => typeof image === 'string'), cover])
}

/** The styles or sources that belong to the given photos. */
export function normalizePhotoMap(text: string | null, photos: string[]): Record<string, string> {
  const stored = parseJson(text, {})
  const kept = Object.entries(isRecord(stored) ? stored : {}).flatMap(([photo, value]) => {
    const [key, trimmed] = [photo.trim(), typeof value === 'string' ? value.trim() : '']
    return trimmed && photos.includes(key) ? [[key, trimmed]] : []
  })
  return Object.fromEntries(kept)
}
