import { type Html, html } from '../../domain/html'
import type { Recipe } from '../../domain/records'
import type { ResolvedLanguage } from '../../frame/languageChoice'
import { type TextKey, translators } from '../../frame/texts'
import type { PlanShareDay, PlanSharePayload, PlanShareWeekPayload } from '../plan/planSharePayload'
import { groupClass, translatedCategory } from './recipeParts'
import { escapeSharePdfImageSource, type ShareImageData, sharePdfCoverImageKey } from './shareImages'
import { countItems, type PlanShoppingGroup } from './shoppingGroups'

/** The plan that a document is about. */
export type PlanOfDocument =
  { mode: 'daily'; plan: PlanSharePayload } | { mode: 'weekly'; plan: PlanShareWeekPayload }

/** A plan's shopping list: the saved one without what is bought, or what its recipes need. */
export interface PlanShopping {
  shoppingGroups: PlanShoppingGroup[]
  shoppingSource: 'saved' | 'recipe_fallback'
}

/** What a document says of its plan as a whole. */
export function describePlan(shown: PlanOfDocument, language: ResolvedLanguage) {
  const t = translators[language]
  const count = (number: number, key: TextKey) => `${number} ${t(key, number)}`
  const meals = count(shown.plan.stats.mealCount, 'shareDocument.mealCount')
  if (shown.mode === 'weekly') {
    const { dateRange, weekTitle, stats } = shown.plan
    const name = weekTitle || t('shareDocument.weeklyPlan')
    return {
      title: t('shareDocument.weeklyEditorialTitle'),
      dateLine: dateRange,
      lead: [name, count(stats.dayCount, 'shareDocument.dayCount'), meals].join(' · '),
    }
  }
  const dateLine = `${shown.plan.date} ${shown.plan.weekday}`.trim()
  return { title: t('shareDocument.dailyEditorialTitle'), dateLine, lead: `${dateLine} · ${meals}` }
}

export function planDays({ mode, plan }: PlanOfDocument): PlanShareDay[] {
  return mode === 'weekly' ? plan.days : [plan]
}

export function renderPlanHeader(shown: PlanOfDocument, language: ResolvedLanguage): Html {
  const { title, dateLine, lead } = describePlan(shown, language)
  return html`
<header>
<h1>${title}<span>${dateLine}</span></h1>
<p>${lead}</p>
</header>`
}

/** A day with more recipes may be cut by the end of a printed page. */
const MOST_RECIPES_OF_WHOLE_DAY = 4

export function renderPlanTimeline(shown: PlanOfDocument): Html {
  const planned = planDays(shown).filter(({ meals }) => meals.length > 0)
  return html`<div class="timeline">${planned.map(({ date, weekday, meals }) => {
    const isDense = meals.flatMap(({ recipes }) => recipes).length > MOST_RECIPES_OF_WHOLE_DAY
    return html`
<section class="${isDense && 'dense-day'}">
<h3>${date}<span>${weekday}</span></h3>
<dl>${meals.map(
      ({ mealName, recipes }) => html`
<div><dt>${mealName}</dt><dd>${recipes.map(({ name }) => name).join(' / ')}</dd></div>`,
    )}</dl>
</section>`
  })}
</div>`
}

const MOST_PHOTOS = 3

export function renderPlanPhotoRail(recipes: Recipe[], imageData: ShareImageData): Html {
  const covers = recipes
    .flatMap(({ id }) => escapeSharePdfImageSource(imageData[sharePdfCoverImageKey(id)]) ?? [])
    .slice(0, MOST_PHOTOS)
  return html`
<div class="photos image-count-${covers.length}">${
    covers.length > 0
      ? covers.map(cover => html`<img src="${cover}" alt="">`)
      : html`<p class="placeholder">MENU</p>`
  }</div>`
}

export function shoppingHint(source: PlanShopping['shoppingSource'], mode: PlanOfDocument['mode']): TextKey {
  if (mode === 'daily') {
    return source === 'saved'
      ? 'shareDocument.dailyShoppingSavedHint'
      : 'shareDocument.dailyShoppingFallbackHint'
  }
  return source === 'saved' ? 'shareDocument.shoppingSavedHint' : 'shareDocument.shoppingFallbackHint'
}

const MOST_SUMMARY_ROWS = 8

/** How much there is to buy, kind by kind. */
export function renderPlanSummary(
  recipeCount: number,
  { shoppingGroups, shoppingSource }: PlanShopping,
  language: ResolvedLanguage,
  mode: PlanOfDocument['mode'] = 'weekly',
): Html {
  const t = translators[language]
  const rows = shoppingGroups
    .slice(0, MOST_SUMMARY_ROWS)
    .map(({ category, items }) => [translatedCategory(category, language), items.length])
  const left = shoppingGroups.length - rows.length
  if (left > 0) rows.push(['...', `+${left}`])
  return html`
<section class="summary">
<b>${countItems(shoppingGroups)}</b>
<h3>${t('shareDocument.shopping')}</h3>
<dl>${[[t('shareDocument.recipeCount', recipeCount), recipeCount], ...rows].map(
    ([label, value]) => html`<div><dt>${label}</dt><dd>${value}</dd></div>`,
  )}</dl>
<p>${t(shoppingHint(shoppingSource, mode))}</p>
</section>`
}

export function renderShoppingGroup(
  { category, items }: PlanShoppingGroup,
  language: ResolvedLanguage,
): Html {
  return html`
<section class="${groupClass(items)}">
<h3>${translatedCategory(category, language)}</h3>
<ul class="checklist">${items.map(item => html`<li>${item}</li>`)}</ul>
</section>`
}
