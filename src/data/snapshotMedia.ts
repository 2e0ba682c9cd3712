import { distinctTexts } from '../domain/distinctTexts'
import type { CookRecord, Recipe } from '../domain/records'
import type { KitchenProfile } from './kitchenProfile'

/** The data as it is kept, or as it stands in a backup. */
interface PicturedData {
  recipes: Partial<Pick<Recipe, 'image' | 'thumbnailImage' | 'steps'>>[]
  cookRecords?: Pick<CookRecord, 'image' | 'images' | 'imageStyles' | 'imageSources'>[]
  appSettings?: { kitchenProfile?: KitchenProfile }
}

/** Every picture that the user's data refers to, each once. */
export function collectSnapshotMediaUris({ recipes, cookRecords = [], appSettings }: PicturedData): string[] {
  return distinctTexts([
    ...recipes.flatMap(({ image, thumbnailImage, steps = [] }) => [
      image,
      thumbnailImage,
      ...steps.map(step => step.image),
    ]),
    ...cookRecords.flatMap(({ image, images = [], imageStyles = {}, imageSources = {} }) => [
      image,
      ...images,
      ...Object.keys(imageStyles),
      ...Object.keys(imageSources),
      ...Object.values(imageSources),
    ]),
    appSettings?.kitchenProfile?.avatarUri,
  ])
}
