/** Of the sheets in which one food is added or changed. */
export const PANTRY_INGREDIENT_HEIGHT_RATIO = 0.9

const USUAL_RATIO = 0.68
const USUAL_LIMIT = 560

/** The share of what the phone's edges leave free; without one a modest height, which large phones don't stretch. */
export function pantrySheetHeight(
  windowHeight: number,
  insets: { top: number; bottom: number },
  ratio?: number,
): number {
  const usable = windowHeight - insets.top - insets.bottom
  return ratio === undefined
    ? Math.min(USUAL_LIMIT, Math.round(usable * USUAL_RATIO))
    : Math.round(usable * ratio)
}
