import { type Html, html } from '../../domain/html'
import { formatDate, renderShareDocument } from '../../frame/documents'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import { renderPdfHead, renderTopLine } from './pdfHead'
import {
  describePlan,
  type PlanShopping,
  planDays,
  renderPlanHeader,
  renderPlanPhotoRail,
  renderPlanSummary,
  renderPlanTimeline,
  renderShoppingGroup,
  shoppingHint,
} from './planParts'
import type { PlanPosterInput } from './planPoster'
import { renderRecipeArticle } from './recipePdf'
import {
  countItems,
  type PlanShoppingGroup,
  shoppingItemWeight,
  splitShoppingColumns,
} from './shoppingGroups'

/** A plan on A4: an overview, its shopping list to tick off, and all its recipes. */
export function buildPlanSharePdfHtml(input: PlanPosterInput & { generatedAt: Date }): string {
  const { mode, plan, recipes, language, generatedAt, imageData = {} } = input
  const t = translators[language]
  const kind = t(mode === 'weekly' ? 'shareDocument.weeklyPlan' : 'shareDocument.mealPlan')
  const planned = planDays(input).flatMap(({ meals }) => meals.flatMap(meal => meal.recipes))
  const isDense = planned.length > 12 || plan.stats.mealCount > 10
  return renderShareDocument(
    language,
    renderPdfHead(describePlan(input, language).title),
    html`
<main data-share-pdf="plan" data-plan-mode="${mode}" data-pdf-style="editorial-menu">
<div class="overview${isDense && ' plan-density-high'}">
${renderTopLine(
  `${t('shareDocument.brand')} · ${kind}`,
  `${t('shareDocument.generated')} ${formatDate(generatedAt, language)}`,
)}
${renderPlanHeader(input, language)}
${renderPlanPhotoRail(recipes, imageData)}
${renderPlanSummary(plan.stats.recipeCount, input, language)}
<h2>${t('shareDocument.schedule')}</h2>
${renderPlanTimeline(input)}
</div>
${renderShoppingPages(input, language)}
${recipes.map((recipe, index) => renderRecipeArticle(recipe, language, imageData, index + 1))}
</main>`,
  )
}

function renderShoppingPages(
  { shoppingGroups, shoppingSource }: PlanShopping,
  language: ResolvedLanguage,
): Html[] {
  const t = translators[language]
  const count = countItems(shoppingGroups)
  const pages = paginateShoppingGroups(shoppingGroups)
  if (pages.length === 0) pages.push([])
  return pages.map((groups, index) => {
    const number = pages.length > 1 && ` · ${index + 1}/${pages.length}`
    return html`
<div class="shopping-page" data-shopping-page="${index + 1}">
${renderTopLine(t('shareDocument.brand'), t('shareDocument.checklistHint'))}
<div class="shopping-heading">
<h1>${t('shareDocument.shopping')}${number}</h1>
<p>${count} ${t('shareDocument.ingredientCount', count)}<br>${t(shoppingHint(shoppingSource, 'weekly'))}</p>
</div>
${
  groups.length > 0
    ? html`<div class="shopping">${splitShoppingColumns(groups).map(
        column => html`<div>${column.map(group => renderShoppingGroup(group, language))}</div>`,
      )}</div>`
    : html`<p class="empty">${t(shoppingSource === 'saved' ? 'shareDocument.shoppingDone' : 'shareDocument.noIngredients')}</p>`
}
</div>`
  })
}

const SHOPPING_CHUNK_WEIGHT = 18
const SHOPPING_PAGE_WEIGHT = 36

/** Cuts long groups, and deals the pieces out to pages. */
export function paginateShoppingGroups(groups: PlanShoppingGroup[]): PlanShoppingGroup[][] {
  const chunks = groups.flatMap(({ category, items }) =>
    fill(items, shoppingItemWeight, SHOPPING_CHUNK_WEIGHT).map(chunk => ({ category, items: chunk })),
  )
  return fill(
    chunks,
    ({ items }) => items.reduce((sum, item) => sum + shoppingItemWeight(item), 0),
    SHOPPING_PAGE_WEIGHT,
  )
}

/** Puts things one after the other into containers that bear so much weight. None stays empty. */
function fill<Thing>(things: Thing[], weigh: (thing: Thing) => number, most: number): Thing[][] {
  const containers: Thing[][] = []
  let weight = Number.POSITIVE_INFINITY
  for (const thing of things) {
    weight += weigh(thing)
    if (weight > most) {
      containers.push([])
      weight = weigh(thing)
    }
    containers.at(-1)?.push(thing)
  }
  return containers
}
