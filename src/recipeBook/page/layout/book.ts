/*
 * Builds the book in two passes: one PageSetter first sets pages in the order their content
 * becomes known, then they are gathered in reading order. Each chapter's list pages go directly
 * before its recipes. Footers come last, since they need the final count of contents pages.
 */
import type { RecipeBookData } from '../recipeBookData'
import { setContents } from './contentsPages'
import { make } from './elements'
import { setCover, setOverview } from './frontPages'
import { type BookPage, PageSetter } from './PageSetter'
import { setRecipe } from './recipePages'

/** Sets the whole book and gives its pages in their order. */
export function setBook(
  data: RecipeBookData,
  measuring: HTMLElement,
  onOpen: () => void,
  show: (page: BookPage | undefined) => void,
): BookPage[] {
  const setter = new PageSetter(data, measuring)
  const recipeOf = new Map(data.recipes.map(recipe => [recipe.id, recipe]))
  // The recipes come first, for the contents tell their pages.
  const chapters = data.chapters.map(({ name, ids }) => ({
    name,
    recipes: ids.flatMap(id => {
      // An id without a recipe is dropped here, so the contents neither list nor count it.
      const recipe = recipeOf.get(id)
      return recipe ? [{ recipe, pages: setRecipe(setter, recipe) }] : []
    }),
  }))
  const cover = setCover(setter, onOpen)
  const overview = setOverview(setter)
  const { indexPages, listPages } = setContents(setter, chapters, show)
  const end = setter.newPage('end', '')
  end.body.append(make('h1', 'end-title', data.copy.end))

  const pages = [cover, overview, ...indexPages]
  for (const [index, { recipes }] of chapters.entries()) {
    // Both arrays follow the order of the chapters, so one index serves both.
    pages.push(...(listPages[index] ?? []))
    for (const recipe of recipes) pages.push(...recipe.pages)
  }
  pages.push(end)
  for (const page of pages) addFooter(page, setter)
  return pages
}

function addFooter({ kind, element, heading, number }: BookPage, { data, contentsPages }: PageSetter): void {
  const footer = make('footer')
  // Index and list pages share one count: the second of five ends in "2 / 5".
  if (kind === 'contents') footer.textContent = `${data.copy.contents} · ${number} / ${contentsPages.length}`
  if (kind === 'recipe') {
    footer.textContent = String(number)
    footer.dataset.label = heading
  }
  element.append(footer)
}
