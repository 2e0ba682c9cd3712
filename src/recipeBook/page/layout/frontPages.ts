/*
 * Builds the cover and the overview out of setter.data. Both functions take a fresh page from the
 * setter, fill its body and give the page back. They share the order of recipes with pictures: the
 * cover takes the first two, the overview the third, so no photo shows twice.
 */
import { fillWithPhoto } from './dishPhoto'
import { imageFigure, make, makeButton } from './elements'
import type { BookPage, PageSetter } from './PageSetter'

export function setCover(setter: PageSetter, onOpen: () => void): BookPage {
  const { copy, copyForOne, recipes, totals } = setter.data
  const page = setter.newPage('cover')
  const photos = recipes
    .filter(({ image }) => image)
    .slice(0, 2)
    .map(({ id }) => imageFigure(`${id}:cover`, 'cover-photo'))
  const words = (totals.recipes === 1 ? copyForOne : copy).recipes
  // Past 999 the number gets the class that sets it in 17px, so that four digits stay inside the
  // seal.
  const seal = make(
    'div',
    'cover-seal',
    make('strong', totals.recipes > 999 ? 'many' : '', String(totals.recipes)),
    words,
  )
  page.body.append(
    make('h1', 'cover-title', make('span', '', copy.coverLine1), make('span', '', copy.coverLine2)),
    make('div', `cover-collage${photos.length > 0 ? '' : ' no-images'}`, ...photos, seal),
    makeButton('cover-open cover-open-button', onOpen, `${copy.open} →`),
  )
  return page
}

export function setOverview(setter: PageSetter): BookPage {
  const { copy, copyForOne, recipes, totals } = setter.data
  const page = setter.newPage('overview')
  // Chapters and recipes are listed even at 0, the other two only above 0: with 0 picked and 3
  // cooked, three rows are left.
  const rows = (
    [
      ['chapters', totals.categories, copy.categoryUnit],
      ['collected', totals.recipes, copy.recipeUnit],
      ['pickedTotal', totals.picked, copy.pickedUnit],
      ['cookedTotal', totals.cooked, copy.cookedUnit],
    ] as const
  ).filter(([, count], index) => count > 0 || index < 2)
  // It is kept by name because it can be measured only once it stands in the page.
  const note = make('p', 'overview-note', copy.scopeNote)
  page.body.append(
    make('h1', 'overview-title', copy.overviewTitle),
    make(
      'dl',
      `book-totals${rows.length > 2 ? ' has-activity' : ''}`,
      ...rows.map(([label, count, unit]) =>
        make(
          'div',
          '',
          make('dt', '', String(count), unit && make('span', 'stat-unit', unit)),
          make('dd', '', (count === 1 ? copyForOne : copy)[label]),
        ),
      ),
    ),
    note,
  )
  // On a phone that lies on its side, the book opens without the small print.
  if (!setter.fits(note)) note.remove()
  const [, , afterCover] = recipes.filter(({ image }) => image)
  if (afterCover) fillWithPhoto(setter, afterCover.id)
  return page
}
