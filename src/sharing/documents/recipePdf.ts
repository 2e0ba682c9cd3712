/*
 * Lays out a recipe for print, either as a document of its own or as an article in the appendix of
 * a plan. Both ways share the small render functions below, and both take their class from
 * densityOf, which chooses the layout by the amount of content. Pictures come from imageData
 * alone. The document shows the cover and the step photos, the article just the step photos.
 */
import { beginWithFood } from '../../domain/curatedDescriptions'
import { type Html, html } from '../../domain/html'
import type { Recipe } from '../../domain/records'
import { formatDate, renderShareDocument } from '../../frame/documents'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { renderPdfHead, renderTopLine } from './pdfHead'
import {
  buildRecipeIngredientGroups,
  renderIngredientGroups,
  renderMeta,
  renderRecipeFooter,
  renderSteps,
} from './recipeParts'
import { escapeSharePdfImageSource, type ShareImageData, sharePdfCoverImageKey } from './shareImages'

interface RecipePdfInput {
  recipe: Recipe
  language: ResolvedLanguage
  /**
   * Handed in by the caller, so that the same input gives the same page.
   */
  generatedAt: Date
  imageData?: ShareImageData
}

/** One recipe on A4, laid out like a page of a magazine. */
export function buildRecipeSharePdfHtml({
  recipe,
  language,
  generatedAt,
  imageData = {},
}: RecipePdfInput): string {
  const t = translators[language]
  // Undefined both for a missing cover and for one that is no embedded picture, so the page below
  // needs a single check.
  const cover = escapeSharePdfImageSource(imageData[sharePdfCoverImageKey(recipe.id)])
  // Used twice: as the class of the page, and to leave out the placeholder of a dense recipe
  // without a cover, which needs the room for its text.
  const density = densityOf(recipe)
  return renderShareDocument(
    language,
    renderPdfHead(recipe.name),
    html`
<main data-share-pdf="recipe" data-pdf-style="editorial-magazine" class="${density}">
${renderTopLine(t('shareDocument.brand'), `${t('shareDocument.generated')} ${formatDate(generatedAt, language)}`)}
<div class="hero">
<div>
<p class="eyebrow">${kindOf(recipe, language)}</p>
<h1>${recipe.name}</h1>
${renderDescription(recipe)}
${renderMeta(recipe, language)}
${renderRecipeFooter(recipe, language)}
</div>
${cover ? html`<img src="${cover}" alt="">` : density !== 'content-dense' && html`<p class="placeholder">RECIPE</p>`}
</div>
${renderIngredientsAndSteps(recipe, language, imageData)}
</main>`,
  )
}

/** A recipe of a plan, in the appendix. */
export function renderRecipeArticle(
  recipe: Recipe,
  language: ResolvedLanguage,
  imageData: ShareImageData,
  number: number,
): Html {
  const t = translators[language]
  // Numbers have to start at 1, or the appendix goes without its label.
  const isFirst = number === 1
  // The space in ' appendix-first' parts it from the density class before it. The number is filled
  // up to two digits: 3 becomes 03, while 12 stays.
  return html`
<article data-recipe-id="${recipe.id}" class="${densityOf(recipe)}${isFirst && ' appendix-first'}">
${
  isFirst &&
  html`
<div class="appendix-label">
<p class="eyebrow">${t('shareDocument.completeRecipe')}</p>
<h2>${t('shareDocument.recipeDetails')}</h2>
<p>${t('shareDocument.appendixHint')}</p>
</div>`
}
<header>
<p class="eyebrow">${String(number).padStart(2, '0')} · ${kindOf(recipe, language)}</p>
<h1>${recipe.name}</h1>
${renderMeta(recipe, language)}
${renderDescription(recipe)}
${renderRecipeFooter(recipe, language)}
</header>
${renderIngredientsAndSteps(recipe, language, imageData)}
</article>`
}

function renderIngredientsAndSteps(
  recipe: Recipe,
  language: ResolvedLanguage,
  imageData: ShareImageData,
): Html {
  const t = translators[language]
  return html`
<div class="recipe">
<section>
<h2>${t('shareDocument.ingredients')}</h2>
${renderIngredientGroups(buildRecipeIngredientGroups(recipe, language), language, t('shareDocument.noIngredients'))}
</section>
<section>
<h2>${t('shareDocument.steps')}</h2>
${renderSteps(recipe, imageData, t('shareDocument.noSteps'))}
</section>
</div>`
}

function renderDescription({ description }: Recipe): Html | false {
  const text = beginWithFood(description ?? '')
  // The check comes after beginWithFood, so a text that it returns empty yields no paragraph
  // either.
  return !!text && html`<p class="description">${text}</p>`
}

function kindOf({ category }: Recipe, language: ResolvedLanguage): string {
  const t = translators[language]
  // A recipe with a blank category is called by the general words for a full recipe, so the line
  // above its name is not left empty.
  return category.trim() ? recipeLabel(t, category) : t('shareDocument.completeRecipe')
}

/** How a recipe is laid out: side by side, or one part below the other where there is much of it. */
function densityOf(recipe: Recipe): 'content-dense' | 'ingredient-heavy' | false {
  // Density is asked first and rules out the other class, so a recipe with 20 ingredients and 2
  // steps is content-dense and not ingredient-heavy.
  if (isDenseRecipe(recipe)) return 'content-dense'
  return isIngredientHeavyRecipe(recipe) && 'ingredient-heavy'
}

/**
 * One limit exceeded is enough, and each limit itself still fits: 14 ingredients, 8 steps and 2
 * step photos are not dense, a 15th ingredient makes them so. Step texts are measured one by one,
 * so many short ones count by their number and not by their total length.
 */
export function isDenseRecipe({ ingredients, steps, description = '' }: Recipe): boolean {
  return (
    ingredients.length > 14 ||
    steps.length > 8 ||
    description.trim().length > 260 ||
    steps.some(step => step.description.length > 420) ||
    steps.filter(step => step.image?.trim()).length > 2
  )
}

/**
 * Needs at least 7 ingredients and half as many again as there are steps. Seven with 4 steps
 * qualify, as 7 is at least 6; with 5 steps they don't, as 7 is less than 7.5. Without any steps
 * the second condition holds by itself.
 */
export function isIngredientHeavyRecipe(recipe: Recipe): boolean {
  const { ingredients, steps } = recipe
  return !isDenseRecipe(recipe) && ingredients.length > 6 && ingredients.length >= 1.5 * steps.length
}
