import type { RecipeNutrition } from '../../domain/records'

/** The booklets on offer. */
export interface CuratedRecipeCatalog {
  version: 1
  updatedAt?: string
  pageSize: number
  packs: CuratedRecipePack[]
}

/** A booklet of recipes, read page by page. */
export interface CuratedRecipePack {
  id: string
  title: string
  subtitle?: string
  description?: string
  recipeCount: number
  pageCount: number
  /** With "{page}" in it. It also tells packs inside the app from those of the catalog. */
  pagePathTemplate: string
  groups?: CuratedPackGroup[]
  coverImage?: string
}

export interface CuratedPackGroup {
  /** Recipes name it as their `group` or `season`. */
  id: string
  title: string
  recipeCount: number
  /** The pages on which its recipes stand. */
  pages: number[]
}

export interface CuratedRecipePage {
  packId: string
  page: number
  pageSize: number
  total: number
  totalPages: number
  recipes: CuratedRecipe[]
}

/** Packs inside the app have plain texts. */
export type CuratedStep = string | { description: string; image?: string }

export interface CuratedRecipe extends RecipeNutrition {
  id: string
  name: string
  category: string
  /** The first two are shown. */
  tags: string[]
  /** One line each: "鸡蛋 2个". */
  ingredients: string[]
  ingredientCategories?: string[]
  steps: CuratedStep[]
  image?: string
  thumbnailImage?: string
  description?: string
  difficulty?: string
  duration?: string
  /** The duration as it is shown, where that differs. */
  durationDisplay?: string
  servings?: number
  season?: string
  group?: string
}
