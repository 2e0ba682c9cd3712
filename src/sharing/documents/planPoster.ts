/*
 * Builds the HTML of a plan's poster in one synchronous pass. The builder sets the parts from
 * planParts one below the other and ends with a shopping section made here, which divides the
 * groups into columns or says why there are none. Photos have to be in imageData beforehand, under
 * the keys of shareImages, since nothing here waits for a file. preparePlanSharePosterHtml does
 * that step first and then calls the builder with the filled record.
 */
import { type Html, html } from '../../domain/html'
import type { Recipe } from '../../domain/records'
import { renderShareDocument } from '../../frame/documents'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { translators } from '../../frame/texts'
import {
  describePlan,
  type PlanOfDocument,
  type PlanShopping,
  renderPlanHeader,
  renderPlanPhotoRail,
  renderPlanSummary,
  renderPlanTimeline,
  renderShoppingGroup,
  shoppingHint,
} from './planParts'
import { renderPosterHead } from './posterHead'
import type { ShareImageData } from './shareImages'
import { countItems, splitShoppingColumns } from './shoppingGroups'

/**
 * generatePlanSharePdf takes this type too, so a change here touches the PDF of a plan as well as
 * its poster.
 */
export type PlanPosterInput = PlanOfDocument &
  PlanShopping & {
    /** Those of the plan that the library has, each once, in the plan's order. */
    recipes: Recipe[]
    /**
     * Picks the entry of translators directly, so a system setting or the like has to be resolved
     * to a language before.
     */
    language: ResolvedLanguage
    /**
     * Both preparePlanSharePosterHtml and generatePlanSharePdf put their own record over this one,
     * so what a caller of theirs sets here has no effect.
     */
    imageData?: ShareImageData
  }

/** A day or a week as a tall picture: its dishes, and what to buy for them. */
export function buildPlanSharePosterHtml(input: PlanPosterInput): string {
  // The empty record lets the photo rail look up its keys even if no pictures were prepared.
  const { mode, plan, recipes, language, imageData = {} } = input
  const t = translators[language]
  // The summary counts dishes by plan.stats and not by recipes.length, because recipes holds just
  // those found in the library. A week with dishes A and B and an empty recipes array still says
  // 2.
  return renderShareDocument(
    language,
    renderPosterHead(describePlan(input, language).title, PLAN_POSTER_STYLES),
    html`
<main data-share-poster="plan" data-plan-mode="${mode}">
<div class="content">
${renderPlanHeader(input, language)}
${renderPlanPhotoRail(recipes, imageData)}
<h2>${t('shareDocument.schedule')}</h2>
${renderPlanTimeline(input)}
${renderPlanSummary(plan.stats.recipeCount, input, language, mode)}
${renderPlanPosterShopping(input)}
<footer>${t('shareDocument.brand')}</footer>
</div>
</main>`,
  )
}

/**
 * Takes the whole input but reads neither plan nor recipes: the groups come ready made, and
 * shoppingSource decides how an empty list is worded.
 */
function renderPlanPosterShopping({ shoppingGroups, shoppingSource, mode, language }: PlanPosterInput): Html {
  const t = translators[language]
  const count = countItems(shoppingGroups)
  const allBought = mode === 'daily' ? 'shareDocument.dailyShoppingDone' : 'shareDocument.shoppingDone'
  // The split gives two columns even for a single group, the second one then being empty. Dropping
  // empty ones avoids a blank div, and with no groups at all it leaves no columns, which leads to
  // the text for an empty list below.
  const columns = splitShoppingColumns(shoppingGroups).filter(groups => groups.length > 0)
  // Nothing to show has two meanings. A saved list without groups counts as done, in the words for
  // a day or a week; from another source it means that the dishes have no ingredients.
  return html`
<div class="shopping-heading">
<h2>${t('shareDocument.shopping')}</h2>
<p>${count} ${t('shareDocument.ingredientCount', count)}<br>${t(shoppingHint(shoppingSource, mode))}</p>
</div>
${
  columns.length > 0
    ? html`<div class="shopping">${columns.map(
        groups => html`<div>${groups.map(group => renderShoppingGroup(group, language))}</div>`,
      )}</div>`
    : html`<p class="empty">${t(shoppingSource === 'saved' ? allBought : 'shareDocument.noIngredients')}</p>`
}`
}

/**
 * The columns of the photo rail are set for two and three pictures, in line with MOST_PLAN_COVERS
 * in preparedPosters; raising that number calls for a rule here. In the summary, the number and
 * its heading span both rows, so the facts and the note below them share the third column. Dish
 * names use keep-all, which keeps Chinese words from being split between characters. Below 520
 * pixels the schedule and the shopping list fall into one column.
 */
const PLAN_POSTER_STYLES = `
header { display: grid; grid-template-columns: 1fr 190px; gap: 20px; align-items: end }
header span { display: block; margin-top: 6px; color: #ab4a28; font-size: 17px; line-height: 1.4; font-weight: 400 }
header p { font: 14px/1.5 var(--serif); color: #6a5d50; text-align: right }
.photos { display: grid; gap: 6px; height: 210px; margin-top: 22px; border-radius: 14px; overflow: hidden }
.photos img { display: block; width: 100%; height: 210px; object-fit: cover }
.photos .placeholder { min-height: 0 }
.image-count-2 { grid-template-columns: 1.35fr 1fr }
.image-count-3 { grid-template-columns: 1.7fr 1fr 1fr }
h2 { font-size: 25px }
.timeline { display: grid; grid-template-columns: 1fr 1fr; column-gap: 28px }
.timeline section { display: flex; gap: 12px; padding: 16px 0; border-bottom: 1px solid #eadfce }
.timeline h3 { flex: none; min-width: 74px; color: inherit; font: 700 18px/1.3 var(--serif) }
.timeline h3 span { display: block; margin-top: 2px; color: #75644f; font: 400 12px/1.5 var(--sans) }
.timeline dl { flex: 1; min-width: 0 }
.timeline dl > div + div { margin-top: 9px; padding-top: 9px; border-top: 1px dotted #cdbba4 }
.timeline dt { color: #ab4a28; font-size: 11px; line-height: 1.5; font-weight: 700 }
.timeline dd { font: 16px/1.5 var(--serif); word-break: keep-all }
.summary { display: grid; grid-template-columns: 68px 82px 1fr; gap: 0 12px; align-items: center; margin-top: 24px; padding: 16px 18px;
  border-radius: 14px; background: #f8f1e6 }
.summary b, .summary h3 { grid-row: 1 / 3 }
.summary b { font: 700 38px/1 var(--serif); text-align: center }
.summary dl { display: grid; grid-template-columns: repeat(auto-fit, minmax(112px, 1fr)); gap: 2px 22px; font-size: 13px }
.summary dl > div { display: flex; justify-content: space-between; gap: 8px }
.summary dt { color: #6a5d50 }
.summary dt::first-letter { text-transform: uppercase }
.summary dd { font-weight: 700 }
.summary p { grid-column: 3; margin-top: 8px; color: #75644f; font-size: 12px; line-height: 1.5 }
.shopping-heading { display: flex; justify-content: space-between; align-items: flex-end; gap: 20px; margin-top: 34px; padding-bottom: 8px;
  border-bottom: 1px solid #2d2620 }
.shopping-heading h2 { flex: none; margin: 0; padding: 0; border: 0 }
.shopping-heading p { color: #75644f; font-size: 12px; line-height: 1.5; text-align: right }
.shopping { display: grid; grid-template-columns: 1fr 1fr; column-gap: 28px }
.shopping section { margin-top: 16px }
.checklist li { position: relative; padding: 4px 0 4px 24px }
.checklist li::before { content: ''; position: absolute; left: 0; top: 10px; width: 13px; height: 13px; border: 1.5px solid #b9a58a; border-radius: 3px }
@media (max-width: 519.98px) {
  header, .timeline, .shopping { grid-template-columns: 1fr }
  header p { display: none }
  .summary { grid-template-columns: 56px 70px 1fr }
}
`
