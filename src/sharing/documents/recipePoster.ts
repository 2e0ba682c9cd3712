/*
 * Turns one recipe into the HTML of a poster, using the same parts for ingredients, steps and tags
 * as the PDF but in a single column. It reads no files: prepareRecipeSharePosterHtml embeds the
 * photos first and passes them in imageData.
 */
import { beginWithFood } from '../../domain/curatedDescriptions'
import { html } from '../../domain/html'
import type { Recipe } from '../../domain/records'
import { renderShareDocument } from '../../frame/documents'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import { renderPosterHead } from './posterHead'
import {
  buildRecipeIngredientGroups,
  renderIngredientGroups,
  renderMeta,
  renderRecipeFooter,
  renderSteps,
} from './recipeParts'
import { escapeSharePdfImageSource, type ShareImageData, sharePdfCoverImageKey } from './shareImages'

export interface RecipePosterInput {
  recipe: Recipe
  language: ResolvedLanguage
  imageData?: ShareImageData
}

/** One recipe as a tall picture: its photo, what it is, what it takes and how it is made. */
export function buildRecipeSharePosterHtml({ recipe, language, imageData = {} }: RecipePosterInput): string {
  const t = translators[language]
  // The recipe's own image address is not used as a fallback. Without an embedded cover, the
  // placeholder takes its place, however long the recipe is.
  const cover = escapeSharePdfImageSource(imageData[sharePdfCoverImageKey(recipe.id)])
  const description = beginWithFood(recipe.description ?? '')
  // The false given to renderMeta blanks the category, which then drops out with the other empty
  // facts, so the poster shows duration, difficulty and servings at most.
  return renderShareDocument(
    language,
    renderPosterHead(recipe.name),
    html`
<main data-share-poster="recipe">
${cover ? html`<img class="cover" src="${cover}" alt="">` : html`<p class="placeholder">RECIPE</p>`}
<div class="content">
<h1>${recipe.name}</h1>
${description && html`<p class="description">${description}</p>`}
${renderMeta(recipe, language, false)}
${renderRecipeFooter(recipe, language)}
<h2>${t('shareDocument.ingredients')}</h2>
${renderIngredientGroups(buildRecipeIngredientGroups(recipe, language), language, t('shareDocument.noIngredients'))}
<h2>${t('shareDocument.steps')}</h2>
${renderSteps(recipe, imageData, t('shareDocument.noSteps'))}
<footer>${t('shareDocument.brand')}</footer>
</div>
</main>`,
  )
}
