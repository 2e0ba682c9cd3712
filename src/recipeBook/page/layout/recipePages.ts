import type { BookIngredient, BookRecipe, BookStep } from '../recipeBookData'
import { imageFigure, make } from './elements'
import type { Block, BookPage, PageSetter } from './PageSetter'

/** Room for the first line of a step. */
const LINE = 21

/** Sets a recipe on pages of its own, and gives them. */
export function setRecipe(setter: PageSetter, recipe: BookRecipe): BookPage[] {
  const { copy } = setter.data
  const pages = [setter.newPage('recipe', recipe.name)]
  const turnPage = () => {
    pages.push(setter.newPage('recipe', `${recipe.name} · ${copy.continued}`))
  }
  setHeading(setter, recipe, turnPage)
  setIngredients(setter, recipe.ingredients, turnPage)
  setSteps(setter, recipe.blocks, turnPage)
  return pages
}

/** A text in a box of its kind; `label` stands above it, also where it goes on. */
function block(setter: PageSetter, kind: string, text: string, label?: string): Block {
  return {
    text,
    fragment: (paragraph, isContinued) => {
      const words = isContinued ? `${label} · ${setter.data.copy.continued}` : label
      return make('div', `block ${kind}`, label && make('div', 'block-label', words), paragraph)
    },
  }
}

function setHeading(setter: PageSetter, recipe: BookRecipe, turnPage: () => void): void {
  const { id, name, image, category, duration, cookedCount, planCount } = recipe
  const { copy, copyForOne } = setter.data
  const info = make('div', 'recipe-info')
  const picture = image ? imageFigure(`${id}:cover`, 'recipe-image') : undefined
  setter.target.append(make('div', `recipe-heading${image ? '' : ' no-image'}`, info, picture))
  setter.target = info
  const times = (word: string, count: number) =>
    count > 0 ? `${word} ${count} ${(count === 1 ? copyForOne : copy).times}` : ''
  const facts = [
    ['meta', duration],
    ['counts', times(copy.cooked, cookedCount)],
    ['counts', times(copy.picked, planCount)],
  ] as const
  setter.addText(block(setter, 'category', category), turnPage)
  setter.addText(block(setter, 'recipe-title', name), turnPage)
  for (const [kind, text] of facts) if (text) setter.addText(block(setter, kind, text), turnPage)
  setter.target = setter.page.body
}

function setIngredients(setter: PageSetter, ingredients: BookIngredient[], turnPage: () => void): void {
  const { copy } = setter.data
  let group: { label: HTMLElement; grid: HTMLElement } | undefined
  const tryToAdd = (item: HTMLElement) => {
    if (!group) {
      group = { label: make('div', 'block-label', copy.ingredients), grid: make('div', 'ingredients-grid') }
      setter.target.append(group.label, group.grid)
    }
    group.grid.append(item)
    if (setter.fits()) return true
    item.remove()
    if (!group.grid.hasChildNodes()) {
      group.label.remove()
      group.grid.remove()
    }
    group = undefined
    return false
  }
  for (const ingredient of ingredients) {
    const item = ingredientItem(ingredient)
    if (tryToAdd(item)) continue
    turnPage()
    // Longer than a page.
    if (!tryToAdd(item))
      setter.addText(block(setter, 'ingredient', ingredient.text, copy.ingredients), turnPage)
  }
}

function ingredientItem({ name, amount }: BookIngredient): HTMLElement {
  const text = make('p', '', make('span', 'ingredient-name', name))
  if (amount) text.append(' ', make('span', 'ingredient-amount', amount))
  return make('div', 'block ingredient', text)
}

function setSteps(setter: PageSetter, steps: BookStep[], turnPage: () => void): void {
  if (steps.length === 0) return
  const { copy } = setter.data
  const label = make('div', 'block-label', copy.steps)
  const firstLine = make('div')
  firstLine.style.height = `${LINE}px`
  setter.target.append(label)
  if (!setter.tryToAdd(firstLine)) {
    label.remove()
    turnPage()
    setter.target.append(label)
  }
  firstLine.remove()
  for (const { key, number, text, image } of steps) {
    setter.addText(
      {
        text,
        fragment: paragraph =>
          make('div', 'block step', make('span', 'step-number', String(number)), paragraph),
      },
      turnPage,
    )
    if (!image) continue
    const caption = make('div', 'image-caption', `${copy.step} ${number}`)
    const picture = make('div', 'step-figure', caption, imageFigure(key))
    if (setter.tryToAdd(picture)) continue
    turnPage()
    if (!setter.tryToAdd(picture)) throw new Error('A page has no room for a picture')
  }
}
