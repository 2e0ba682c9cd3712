// What a page, a model or another app says is cut to these lengths before any rule reads it: rules that are quick
// on every recipe can take minutes on a text made to hold them up.

/** Names, ingredients, tags and the like. */
export const LONGEST_LINE = 500
/** Steps, introductions and what other apps share. */
export const LONGEST_TEXT = 10_000
/** Ingredients, steps or tags of a recipe. */
export const MOST_LINES = 300
export const MOST_RECIPES = 50
