/*
 * Turns a snapshot of recipes into the plain data that the page reads. recipeBookData groups the
 * chapters, adds up the totals and has bookRecipe settle the texts of each recipe, so that labels
 * arrive translated and blanks filled. The same data also yields the letters a font must have, so
 * a text that is shown but missing here may lack its letters.
 */
import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { durationText } from '../../frame/recipe/durationText'
import { type Translate, translators } from '../../frame/texts'
import { RECIPE_BOOK_COPY, RECIPE_BOOK_PAGE_COPY } from '../../frame/texts/recipeBook'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { groupRecipeBook, type RecipeBookRecipe, type RecipeBookSnapshot } from '../snapshot'

type CopyKey = keyof typeof RECIPE_BOOK_COPY | keyof typeof RECIPE_BOOK_PAGE_COPY
/**
 * A key without the prefix gives never, which drops out of the union.
 */
type CopyName = CopyKey extends `recipeBook.${infer Name}` ? Name : never

/** The words of the book by their names, without the "recipeBook." of their keys. */
export type RecipeBookCopy = Record<CopyName, string>

/** All that the page is told. It is written into the page as JSON. */
export interface RecipeBookData {
  width: number
  height: number
  language: ResolvedLanguage
  copy: RecipeBookCopy
  /** The same words as they read beside a 1. */
  copyForOne: RecipeBookCopy
  /** Fonts that come from files. */
  fontFamilies: string[]
  /**
   * Recipes are named by id only; their contents stand once, in the list below.
   */
  chapters: { name: string; ids: number[] }[]
  totals: { categories: number; recipes: number; picked: number; cooked: number }
  recipes: BookRecipe[]
}

export interface BookRecipe {
  id: number
  name: string
  /** Whether there is a cover picture. */
  image: boolean
  cookedCount: number
  planCount: number
  category: string
  duration: string
  ingredients: BookIngredient[]
  blocks: BookStep[]
}

export interface BookIngredient {
  key: string
  kind: 'ingredient'
  /**
   * The whole line, for an ingredient too long for the list, which shows name and amount apart.
   */
  text: string
  name: string
  amount: string
}

export interface BookStep {
  /** Also the key of its picture. */
  key: string
  kind: 'step'
  number: number
  text: string
  image: boolean
}

const COPY_KEYS = [...Object.keys(RECIPE_BOOK_COPY), ...Object.keys(RECIPE_BOOK_PAGE_COPY)] as CopyKey[]

/**
 * The count picks the form of the words: 2 stands for all counts but 1, 0 included.
 */
const copyBeside = (t: Translate, count: number): RecipeBookCopy =>
  Object.fromEntries(COPY_KEYS.map(key => [key.replace('recipeBook.', ''), t(key, count)])) as RecipeBookCopy

interface BookContent extends RecipeBookSnapshot {
  language: ResolvedLanguage
  width: number
  height: number
  fontFamilies: string[]
}

/**
 * What is left in page, such as size and language, goes into the result as it is.
 */
export function recipeBookData({ recipes, categories, ...page }: BookContent): RecipeBookData {
  const t = translators[page.language]
  const chapters = groupRecipeBook(recipes, categories, t('recipeBook.uncategorized'))
  const sum = (count: (recipe: RecipeBookRecipe) => number) =>
    recipes.reduce((total, recipe) => total + count(recipe), 0)
  return {
    ...page,
    copy: copyBeside(t, 2),
    copyForOne: copyBeside(t, 1),
    chapters: chapters.map(({ name, recipes }) => ({
      name: recipeLabel(t, name),
      ids: recipes.map(({ id }) => id),
    })),
    totals: {
      categories: chapters.length,
      recipes: recipes.length,
      picked: sum(({ planCount }) => planCount ?? 0),
      cooked: sum(({ cookedCount }) => cookedCount),
    },
    recipes: recipes.map(recipe => bookRecipe(recipe, t)),
  }
}

function bookRecipe(recipe: RecipeBookRecipe, t: Translate): BookRecipe {
  const { id, name, image, cookedCount, planCount = 0, category, duration, ingredients, steps } = recipe
  // Pictures are told only as yes or no, and a blank address counts as none. Keys count from 0,
  // step numbers from 1: the first step of recipe 7 has the key "7:step:0" and the number 1. An
  // ingredient is spread last, so its own fields win over those set before it.
  return {
    id,
    name,
    image: !!image?.trim(),
    cookedCount,
    planCount,
    category: recipeLabel(t, category?.trim() || t('recipeBook.uncategorized')),
    duration: durationText(t, duration ?? ''),
    ingredients: ingredients.map((ingredient, index) => ({
      key: `${id}:ingredient:${index}`,
      kind: 'ingredient',
      text: formatRecipeIngredient(ingredient),
      ...ingredient,
    })),
    blocks: steps.map((step, index) => ({
      key: `${id}:step:${index}`,
      kind: 'step',
      number: index + 1,
      text: step.description,
      image: !!step.image?.trim(),
    })),
  }
}
