/** Every card is drawn this wide, whatever the screen, and captured at 1080 pixels. */
export const RECIPE_SHARE_CARD_WIDTH = 375
export const CAPTURE_WIDTH = 1080

interface IngredientColors {
  label: string
  item: string
}

export const SEASONING_COLOR: IngredientColors = { label: '#7A9E7E', item: '#5A7D5E' }
export const WARM_COLOR: IngredientColors = { label: '#D4623A', item: '#C45A35' }

/** The colours of a group of ingredients. */
export function getIngredientColors(category: string): IngredientColors {
  return category === '调料' ? SEASONING_COLOR : WARM_COLOR
}
