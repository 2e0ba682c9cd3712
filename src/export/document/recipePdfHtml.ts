import { Html, html } from '../../domain/html'
import { formatRecipeIngredient } from '../../domain/ingredientLines'
import type { Recipe } from '../../domain/records'
import { formatDate } from '../../frame/documents'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { durationText } from '../../frame/recipe/durationText'
import { translators } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import type { RecipePdfLayout } from '../job/exportJob'
import { fitToPage } from './fitToPage'
import { paginate } from './pagination'
import {
  type RecipePdfImageData,
  type RecipePdfPicture,
  recipePdfCoverImageKey,
  recipePdfStepImageKey,
} from './printedPictures'
import { printStyles } from './printStyles'

export interface RecipePdfDocument {
  /** In print order. */
  recipes: Recipe[]
  language: ResolvedLanguage
  /** Within its series. */
  volumeNumber: number
  totalVolumes: number
  totalRecipeCount: number
  /** Of a series that holds one category. */
  categoryName?: string
  categoryRecipeCount?: number
  generatedAt: Date
  /** Pictures that it lacks are left out. */
  imageData?: RecipePdfImageData
  layout?: RecipePdfLayout
}

const BRAND = 'Quorvel'
const MOST_TAGS = 8
const MOST_ARTWORK = 3
/** A longer one may go on on the next page, which would else leave half a page empty. */
const LONG_STEP = 400

/** One volume: its cover, its contents, and every recipe on a page of its own. */
export function buildRecipePdfHtml(document: RecipePdfDocument): string {
  const { recipes, language, layout = 'card' } = document
  const t = translators[language]
  const pages = recipes.map((recipe, index) => renderRecipe(recipe, index, document))
  return html`<!doctype html>
<html lang="${language}" dir="ltr">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${BRAND} · ${t('recipePdf.printCookbook')}</title>
<style>${printStyles(layout)}</style>
</head>
<body class="layout-${layout}" data-recipe-pdf-layout="${layout}">
${renderCover(document)}
${renderContents(document)}
${pages}
</body>
</html>`.markup
}

function renderCover(document: RecipePdfDocument): Html {
  const { language, volumeNumber, totalVolumes, totalRecipeCount, layout = 'card' } = document
  const { recipes, categoryName, categoryRecipeCount = recipes.length, generatedAt } = document
  const t = translators[language]
  const volume =
    categoryName === undefined
      ? t('recipePdf.printVolume', volumeNumber, totalVolumes)
      : totalVolumes > 1
        ? t('recipePdf.printCategoryVolume', recipeLabel(t, categoryName), volumeNumber, totalVolumes)
        : recipeLabel(t, categoryName)
  const count =
    categoryName === undefined
      ? t('recipePdf.printCount', recipes.length, totalRecipeCount)
      : t('recipePdf.printCategoryCount', recipes.length, categoryRecipeCount)
  return html`<section class="book-cover">
<div class="cover-main">
${layout !== 'compact' && renderCoverArtwork(document)}
<div class="brand">${BRAND}</div>
<div class="cover-overline">${t('recipePdf.printCollection')}</div>
<h1>${t('recipePdf.printCookbook')}</h1>
<div class="cover-rule"></div>
<div class="cover-volume">${volume}</div>
<div class="cover-count">${count}</div>
</div>
<footer class="cover-footer"><span>${t('recipePdf.printGenerated', formatDate(generatedAt, language))}</span><span></span></footer>
</section>`
}

function renderCoverArtwork({ recipes, imageData = {} }: RecipePdfDocument): Html {
  const covers = recipes.flatMap(({ id }) => imageData[recipePdfCoverImageKey(id)] ?? [])
  const shown = covers.slice(0, MOST_ARTWORK)
  const content = shown.length > 0 ? shown.map(renderImage) : html`<span></span><span></span><span></span>`
  return html`<div class="cover-artwork cover-artwork-${shown.length || 'empty'}" aria-hidden="true">${content}</div>`
}

function renderContents({ recipes, language }: RecipePdfDocument): Html {
  const t = translators[language]
  const groups = new Map<string, Html[]>()
  for (const [index, recipe] of recipes.entries()) {
    const category = categoryOf(recipe, language)
    const row = html`<div class="toc-row"><span class="toc-name">${recipe.name}</span><span class="toc-leader" aria-hidden="true"></span><span class="toc-index">${twoDigits(index + 1)}</span></div>`
    groups.set(category, [...(groups.get(category) ?? []), row])
  }
  const sections = [...groups].map(
    ([category, rows], index) =>
      html`<section class="toc-group"><h3><span>${twoDigits(index + 1)}</span>${category}</h3>${rows}</section>`,
  )
  return html`<section class="toc">
<div class="section-kicker">${t('recipePdf.printIndex')}</div>
<h2>${t('recipePdf.printContents')}</h2>
<div class="toc-columns">${sections}</div>
</section>`
}

function renderRecipe(recipe: Recipe, index: number, document: RecipePdfDocument): Html {
  const { recipes, language, imageData = {} } = document
  const t = translators[language]
  const { id, name, tags, ingredients, steps } = recipe
  const stepPictures = steps.map((_, step) => imageData[recipePdfStepImageKey(id, step)])
  const stepImageCount = stepPictures.filter(Boolean).length
  const { classes, pagination, isKeptTogether } = paginate(recipe, stepImageCount)
  const position = twoDigits(index + 1)
  const cover = imageData[recipePdfCoverImageKey(id)]
  const { textSize, isFull } = fitToPage({
    ...recipe,
    hasCover: !!cover,
    hasPicture: stepPictures.map(Boolean),
    pagination,
  })
  const description = recipe.description?.trim()
  const facts = [
    recipeLabel(t, recipe.category.trim()),
    durationText(t, recipe.duration?.trim() ?? ''),
    translateDifficulty(t, recipe.difficulty?.trim() ?? ''),
  ].filter(Boolean)

  const runningHead = html`<div class="recipe-running-head"><span>${BRAND} · ${t('recipePdf.printCookbook')}</span><span>${categoryOf(recipe, language)}</span></div>`
  const intro = html`<div class="recipe-intro">
<header class="recipe-header">
${cover && renderPicture('cover-image', cover)}
<div class="recipe-heading">
<div class="recipe-index"><span>${t('recipePdf.printRecipe')}</span>${position}</div>
<h1>${name}</h1>
<div class="meta">${facts.map(fact => html`<span>${fact}</span>`)}</div>
${tags.length > 0 && html`<div class="tags">${tags.slice(0, MOST_TAGS).map(tag => html`<span>#${recipeLabel(t, tag)}</span>`)}</div>`}
</div>
</header>
${description && html`<section class="description"><h2>${t('recipePdf.printDescription')}</h2><p>${description}</p></section>`}
</div>`

  const ingredientRows = ingredients.map(
    ingredient => html`<li><span class="ingredient-dot"></span>${formatRecipeIngredient(ingredient)}</li>`,
  )
  const ingredientSection = html`<section class="recipe-section ingredients-section">
<h2>${t('recipePdf.printIngredients')}</h2>
<ul class="ingredients">${ingredients.length > 0 ? ingredientRows : html`<li class="empty">${t('recipePdf.printNoIngredients')}</li>`}</ul>
</section>`

  const stepRows = steps.map(({ description }, step) => {
    const picture = stepPictures[step]
    return html`<li class="${description.length > LONG_STEP ? 'step long-step' : 'step'}"><span class="step-number">${step + 1}</span><div class="step-body">${picture && renderPicture('step-image', picture)}<p>${description}</p></div></li>`
  })
  const stepSection = html`<section class="recipe-section steps-section">
<h2>${t('recipePdf.printSteps')}</h2>
<ol class="steps">${steps.length > 0 ? stepRows : html`<li class="empty">${t('recipePdf.printNoSteps')}</li>`}</ol>
</section>`

  const content = isKeptTogether
    ? html`${intro}<div class="recipe-content">${ingredientSection}${stepSection}</div>`
    : html`<div class="recipe-opening">${intro}${ingredientSection}</div>${stepSection}`
  return html`<article class="${['recipe', ...classes, isFull && 'full-page'].filter(Boolean).join(' ')}" data-recipe-id="${id}" data-step-image-count="${stepImageCount}" data-pagination="${pagination}" style="--text: ${textSize}px">
${runningHead}
${content}
<footer class="recipe-folio"><span>${t('recipePdf.printCollection')}</span><span>${position}</span></footer>
</article>
${index < recipes.length - 1 && html`<div class="recipe-end-divider"></div>`}`
}

/** In a box that may show a part of it. The style sheet cuts: an image that cuts itself prints seven times slower. */
const renderPicture = (className: string, { data, ratio }: RecipePdfPicture): Html =>
  html`<span class="photo ${className}" style="--ratio: ${ratio}">${renderImage({ data })}</span>`

/** None of the millions of letters needs to be looked at. */
const renderImage = ({ data }: Pick<RecipePdfPicture, 'data'>): Html =>
  html`<img src="${new Html(data)}" alt="">`

function categoryOf({ category }: Recipe, language: ResolvedLanguage): string {
  const t = translators[language]
  return recipeLabel(t, category.trim()) || t('recipePdf.uncategorized')
}

const twoDigits = (count: number): string => String(count).padStart(2, '0')
