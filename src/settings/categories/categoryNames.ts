import type { CategoryRename } from '../../data/categoryRows'
import { DEFAULT_RECIPE_CATEGORIES } from '../../data/schema'
import type { Translate } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'

/**
 * What a typed name is stored as. People type the names that they read: an English reader's "Soups" is the category
 * 汤类, also when that has been deleted. Under another name it would stand beside the 汤类 of the next copied recipe.
 */
export function storedCategoryName(typed: string, categories: string[], t: Translate): string {
  if (categories.includes(typed)) return typed
  const isCalledSo = (name: string) => comparable(recipeLabel(t, name)) === comparable(typed)
  return [...categories, ...DEFAULT_RECIPE_CATEGORIES].find(isCalledSo) ?? typed
}

const comparable = (name: string) => name.toLocaleLowerCase()

/** What is to be renamed after each category's shown name was typed over. */
export function listCategoryRenames(typed: string[], categories: string[], t: Translate): CategoryRename[] {
  return categories.flatMap((oldName, index) => {
    const text = typed[index] ?? oldName
    if (text === recipeLabel(t, oldName)) return []
    const others = categories.filter(name => name !== oldName)
    const newName = storedCategoryName(text, others, t)
    return newName === oldName ? [] : [{ oldName, newName }]
  })
}
