import { type Html, html } from '../../domain/html'
import { isIngredientCategory } from '../../domain/ingredientCategories'
import type { Recipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { durationText } from '../../frame/recipe/durationText'
import { groupIngredientLines } from '../../frame/recipe/ingredientList'
import { translators } from '../../frame/texts'
import { recipeLabel } from '../../frame/texts/recipeLabel'
import { translateDifficulty } from '../../frame/texts/translateDifficulty'
import { escapeSharePdfImageSource, type ShareImageData, sharePdfStepImageKey } from './shareImages'

/** The lines of one ingredient category. */
export interface RecipeIngredientGroup {
  category: string
  items: string[]
}

/** In the order to show them. */
export function buildRecipeIngredientGroups(
  { ingredients, ingredientCategories }: Recipe,
  language: ResolvedLanguage,
): RecipeIngredientGroup[] {
  const groups = groupIngredientLines(ingredients, language, ingredientCategories)
  return groups.map(([category, items]) => ({ category, items }))
}

/** A category of the user's own keeps its name. */
export function translatedCategory(category: string, language: ResolvedLanguage): string {
  return isIngredientCategory(category)
    ? translators[language](`shareDocument.category.${category}`)
    : category
}

/** What a document says of a recipe in a word each: "Time · 20 min". */
export function renderMeta(recipe: Recipe, language: ResolvedLanguage, withCategory = true): Html | false {
  const t = translators[language]
  const facts: [label: string, value: string][] = [
    [t('shareDocument.category'), withCategory ? recipeLabel(t, recipe.category) : ''],
    [t('shareDocument.duration'), durationText(t, recipe.duration ?? '')],
    [t('shareDocument.difficulty'), translateDifficulty(t, recipe.difficulty ?? '')],
    [t('shareDocument.servings'), String(recipe.servings ?? '')],
  ]
  const known = facts.filter(([, value]) => value.trim())
  return (
    known.length > 0 && html`<p class="meta">${known.map(fact => html`<span>${fact.join(' · ')}</span>`)}</p>`
  )
}

/** A longer group may be cut by the end of a printed page. */
const LONGEST_WHOLE_GROUP = 16
export const groupClass = (items: string[]) => items.length > LONGEST_WHOLE_GROUP && 'dense-group'

export function renderIngredientGroups(
  groups: RecipeIngredientGroup[],
  language: ResolvedLanguage,
  emptyText: string,
): Html {
  if (groups.length === 0) return html`<p class="empty">${emptyText}</p>`
  return html`<div class="ingredients">${groups.map(
    ({ category, items }) => html`
<section class="${groupClass(items)}">
<h3>${translatedCategory(category, language)}</h3>
<ul>${items.map(item => html`<li>${item}</li>`)}</ul>
</section>`,
  )}
</div>`
}

/** The pictures are those of the document: a step's own address may lead to a file that the document can't read. */
export function renderSteps(recipe: Recipe, imageData: ShareImageData, emptyText: string): Html {
  if (recipe.steps.length === 0) return html`<p class="empty">${emptyText}</p>`
  return html`<ol class="steps">${recipe.steps.map(({ description }, index) => {
    const picture = escapeSharePdfImageSource(imageData[sharePdfStepImageKey(recipe.id, index)])
    return html`
<li>
<b>${index + 1}</b>
<p>${description}</p>
${picture && html`<img src="${picture}" alt="">`}
</li>`
  })}
</ol>`
}

/** The recipe's tags. */
export function renderRecipeFooter(recipe: Recipe, language: ResolvedLanguage): Html | false {
  const t = translators[language]
  const tags = recipe.tags.filter(tag => tag.trim())
  return (
    tags.length > 0 &&
    html`<p class="tags">${tags.map(tag => html`<span>#${recipeLabel(t, tag)}</span>`)}</p>`
  )
}
