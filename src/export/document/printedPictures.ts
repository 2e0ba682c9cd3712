/** A picture as it stands in a document. */
export interface RecipePdfPicture {
  /** A data address. */
  data: string
  /** Width by height. */
  ratio: number
}

/** By their keys. Pictures that can't be had are left out. */
export type RecipePdfImageData = Record<string, RecipePdfPicture>

export const recipePdfCoverImageKey = (recipeId: number): string => `cover:${recipeId}`
export const recipePdfStepImageKey = (recipeId: number, step: number): string => `step:${recipeId}:${step}`
