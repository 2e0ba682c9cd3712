import { createStoredChoice, oneOf, useStoredChoice } from '../../data/storedChoice'

/** Ingredients and steps one above the other, or side by side under two tabs. */
export type DetailLayout = 'stacked' | 'tabs'

const detailLayout = createStoredChoice(
  'recipe_detail_layout',
  'stacked',
  oneOf<DetailLayout>(['stacked', 'tabs']),
)

function chooseLayout(layout: DetailLayout): void {
  detailLayout.write(layout).catch(() => {})
}

/** How the user wants to read recipes, remembered from run to run. */
export function useDetailLayout(): [DetailLayout, (layout: DetailLayout) => void] {
  return [useStoredChoice(detailLayout), chooseLayout]
}
