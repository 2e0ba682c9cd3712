/*
 * Sets the contents on two levels: an index of chapters, then the list of recipes for each
 * chapter. Rows are set first and looked up afterwards, because only then is it known which page
 * each landed on. Those pages become the links back from lists to index and from recipes to lists.
 */
import type { BookRecipe } from '../recipeBookData'
import { fillWithPhoto } from './dishPhoto'
import { imageFigure, make, makeButton } from './elements'
import type { BookPage, PageSetter } from './PageSetter'
import { keepWords, textPiece } from './texts'

/** A chapter with its recipes, each on its pages. */
export interface SetChapter {
  name: string
  recipes: { recipe: BookRecipe; pages: BookPage[] }[]
}

interface Contents {
  /** Those that list the chapters. */
  indexPages: BookPage[]
  /** Those that list the recipes of a chapter, for each of them. */
  listPages: BookPage[][]
}

/** Lists the chapters, then the recipes of each. Every page learns where it is listed. */
export function setContents(
  setter: PageSetter,
  chapters: SetChapter[],
  show: (page: BookPage | undefined) => void,
): Contents {
  const { copy, copyForOne, language } = setter.data
  const listPages: BookPage[][] = []
  const indexPages = [setter.newPage('contents')]
  const chapterRows = chapters.map(({ name, recipes }, index) => {
    const words = (recipes.length === 1 ? copyForOne : copy).recipes
    return textPiece(name, text =>
      makeButton(
        'block toc-category toc-link',
        () => show(listPages[index]?.[0]),
        text,
        make('span', 'toc-count', `${recipes.length} ${words}`),
      ),
    )
  })
  setter.set(chapterRows, () => indexPages.push(setter.newPage('contents')))
  // The pages before have shown the first three.
  const notYetShown = setter.data.recipes.filter(({ image }) => image).slice(3)
  // With five photographed recipes this is the fifth; with three or fewer there is none. The photo
  // must come before the loop, while the last index page is still in work.
  const last = notYetShown[notYetShown.length - 1]
  if (last) fillWithPhoto(setter, last.id)

  for (const [index, { name, recipes }] of chapters.entries()) {
    const indexPage = chapterRows[index] && setter.pageOf(chapterRows[index])
    const pages: BookPage[] = []
    // Stored while empty; `turnPage` fills the same array.
    listPages.push(pages)
    const turnPage = () => {
      const page = setter.newPage('contents')
      page.listedOn = indexPage
      page.body.append(makeButton('toc-back', () => show(indexPage), `← ${copy.contents}`))
      pages.push(page)
    }
    const rows = recipes.map(({ recipe, pages: [first] }) =>
      textPiece(recipe.name, text =>
        makeButton(
          'block toc-row toc-link',
          () => show(first),
          pictureOf(recipe),
          keepWords(text, language),
          make('span', 'toc-dots'),
          make('span', 'toc-number', String(first?.number)),
        ),
      ),
    )
    const heading = textPiece(name, text => make('div', 'block category-heading', keepWords(text, language)))
    // `set` begins on the page in work, so without this call the list would run on below the
    // index.
    turnPage()
    setter.set([{ ...heading, isLabel: true }, ...rows], turnPage)
    const photographed = recipes.filter(({ recipe }) => recipe.image)
    // The halved count is rounded down: five photos give index 2, one gives 0, none gives
    // undefined and no photo.
    const inTheMiddle = photographed[photographed.length >> 1]
    if (inTheMiddle) fillWithPhoto(setter, inTheMiddle.recipe.id)
    for (const [place, { pages }] of recipes.entries()) {
      // A long list spans several pages, so recipes of one chapter can lead back to different
      // ones.
      const listedOn = rows[place] && setter.pageOf(rows[place])
      for (const page of pages) page.listedOn = listedOn
    }
  }
  return { indexPages, listPages }
}

function pictureOf({ id, name, image }: BookRecipe): HTMLElement {
  // Destructuring takes a whole code point, so an emoji is not split; an empty name gives ''.
  const [initial = ''] = name
  return image ? imageFigure(`${id}:cover`, 'toc-photo') : make('span', 'toc-initial', initial)
}
