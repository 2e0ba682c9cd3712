export const HANDDRAWN_FONT_FAMILY = 'RecipeHand'
export const ILLUSTRATED_FONT_FAMILY = 'RecipeRound'
