/** Cards are drawn this high, in points, and captured so many pixels high. */
export const PLAN_SHARE_CARD_HEIGHT = 469
export const PLAN_PICTURE_HEIGHT = 1350
export const WEEKLY_PLAN_SHARE_CARD_HEIGHT = 600
export const WEEKLY_PICTURE_HEIGHT = 1728

/** How many dishes of a meal the classic week names. */
export const MAX_WEEKLY_RECIPES_PER_MEAL = 2
