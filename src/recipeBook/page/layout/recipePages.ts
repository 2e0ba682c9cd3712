import type { BookIngredient, BookRecipe, BookStep, RecipeBookCopy, RecipeBookData } from '../recipeBookData'
import { fillWithPhoto } from './dishPhoto'
import { imageFigure, make } from './elements'
import type { BookPage, PageSetter, Piece } from './PageSetter'
import { keepWords, textPiece, widthOf } from './texts'

/** Sets a recipe on pages of its own, and gives them. */
export function setRecipe(setter: PageSetter, recipe: BookRecipe): BookPage[] {
  const { copy } = setter.data
  const pages = [setter.newPage('recipe', recipe.name)]
  setter.set(
    [
      headingPiece(setter, recipe),
      ...ingredientPieces(setter.data, recipe.ingredients),
      ...stepPieces(copy, recipe.blocks),
    ],
    () => pages.push(setter.newPage('recipe', `${recipe.name} · ${copy.continued}`)),
  )
  const withRoom = gatherSteps(setter, pages) ? pages : pages.slice(-1)
  if (recipe.image) {
    withRoom.some(page => {
      setter.workOn(page)
      return fillWithPhoto(setter, recipe.id)
    })
  }
  return pages
}

/**
 * Where all steps have room on the second page, they stand there together: the first has the list and the photo, neither
 * is next to empty, and nobody turns a page with wet hands. Tells whether they do.
 */
function gatherSteps(setter: PageSetter, [first, second, third]: BookPage[]): boolean {
  const list = first?.body.querySelector(':scope > .ingredients')
  if (!first || !second || third || !list) return false
  const steps: Element[] = []
  for (let next = list.nextElementSibling; next; next = next.nextElementSibling) steps.push(next)
  const numberIn = (step?: Element | null) => step?.querySelector('.step-number')?.textContent
  const isCut = numberIn(steps[steps.length - 1]) === numberIn(second.body.firstElementChild)
  if (steps.length === 0 || isCut) return false
  const last = second.body.lastElementChild
  second.body.prepend(...steps)
  if (!last || setter.fits(last)) return true
  first.body.append(...steps)
  return false
}

/** Names that are wider than that are set smaller. */
const LONG_NAME = 30

/** The name and some facts beside the picture. A name that fills the page goes on across the next one. */
function headingPiece(setter: PageSetter, recipe: BookRecipe): Piece {
  const { id, name, image, category, duration, cookedCount, planCount } = recipe
  const { copy, copyForOne, language } = setter.data
  const times = (word: string, count: number) =>
    count > 0 ? `${word} ${count} ${(count === 1 ? copyForOne : copy).times}` : ''
  const texts = (
    [
      ['category', category],
      [`recipe-title${widthOf(name) > LONG_NAME ? ' long' : ''}`, name],
      ['meta', duration],
      ['counts', times(copy.cooked, cookedCount)],
      ['counts', times(copy.picked, planCount)],
    ] as const
  )
    .filter(([, text]) => text)
    .map(([kind, text]) =>
      textPiece(text, paragraph => make('div', `block ${kind}`, keepWords(paragraph, language))),
    )
  const info = make('div', 'recipe-info', ...texts.map(({ element }) => element))
  const picture = image ? imageFigure(`${id}:cover`, 'recipe-image') : undefined
  return {
    element: make('div', `recipe-heading${image ? '' : ' no-image'}`, info, picture),
    divide() {
      const end = texts.findIndex(({ element }) => !setter.fits(element))
      const [cut, ...others] = end < 0 ? [] : texts.slice(end)
      return cut && [...(cut.divide?.(setter, true) ?? [cut]), ...others]
    },
  }
}

/** What the frame of the list and the gap between its columns take of a page's width, and a name's distance from its amount. */
const BESIDE_COLUMNS = 74
const BEFORE_AMOUNT = 6
/** The part of a line that an amount may take. */
const MOST_FOR_AMOUNT = 0.68
/** Of half a Chinese letter, and a bit: written by hand, figures are wider. */
const LETTER_WIDTH = 7.5
/** More letters than that are a text, and no line of a list. */
const LONGEST_LINE = 300

function ingredientPieces(data: RecipeBookData, ingredients: BookIngredient[]): Piece[] {
  const { copy } = data
  const end = ingredients.findIndex(({ text }) => text.length > LONGEST_LINE)
  const lines = end < 0 ? ingredients : ingredients.slice(0, end)
  const list = lines.length > 0 ? [ingredientList(data, lines)] : []
  const long = ingredients[end]
  if (!long) return list
  const text = textPiece(long.text, (paragraph, isContinued) => {
    const label = isContinued ? `${copy.ingredients} · ${copy.continued}` : copy.ingredients
    return make('div', 'block ingredient', make('div', 'block-label', label), paragraph)
  })
  return [...list, text, ...ingredientPieces(data, ingredients.slice(end + 1))]
}

function ingredientList(data: RecipeBookData, ingredients: BookIngredient[]): Piece {
  // What would take several lines in a column goes across both.
  const column = (data.width - BESIDE_COLUMNS) / 2
  const isLong = (name: string, amount: string) =>
    LETTER_WIDTH * widthOf(name + amount) > column - BEFORE_AMOUNT ||
    LETTER_WIDTH * widthOf(amount) > MOST_FOR_AMOUNT * column
  const lines = ingredients.map(({ name, amount }) => {
    const text = make('p', '', make('span', 'ingredient-name', name))
    if (amount) text.append(' ', make('span', 'ingredient-amount', amount))
    return make('div', `block ingredient${isLong(name, amount) ? ' wide' : ''}`, text)
  })
  const grid = make('div', 'ingredients-grid', ...lines)
  return {
    element: make('div', 'ingredients', make('div', 'block-label', data.copy.ingredients), grid),
    divide(setter) {
      const edge =
        setter.roomBelow(lines[lines.length - 1] as Element, 'bottom') - setter.roomBelow(grid, 'bottom')
      const end = lines.findIndex(line => setter.roomBelow(line, 'bottom') < edge)
      if (end <= 0) return
      for (const line of lines.slice(end)) line.remove()
      return [ingredientList(data, ingredients.slice(end))]
    },
  }
}

function stepPieces(copy: RecipeBookCopy, steps: BookStep[]): Piece[] {
  if (steps.length === 0) return []
  const pieces: Piece[] = [{ element: make('div', 'block-label', copy.steps), isLabel: true }]
  for (const { key, number, text, image } of steps) {
    pieces.push(
      textPiece(text, paragraph =>
        make('div', 'block step', make('span', 'step-number', String(number)), paragraph),
      ),
    )
    if (!image) continue
    const caption = make('div', 'image-caption', `${copy.step} ${number}`)
    pieces.push({ element: make('div', 'step-figure', caption, imageFigure(key)) })
  }
  return pieces
}
